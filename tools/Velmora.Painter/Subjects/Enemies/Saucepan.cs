using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Enemies;

/// <summary>A saucepan that a slime wears upside down as its crown.</summary>
sealed class Saucepan : ISubjects
{
    const int Rim = 12;
    const int Bottom = -11;

    public void AddTo(Album album)
    {
        album.Add("saucepan/worn", () => Paint(new Figure(64, 40, origin: (28, 28), tilt: -7)).Image().At(28, 28));
        album.Add("saucepan/lost", () => Paint(new Figure(64, 40, origin: (28, 24))).Image().At(28, 18));
        album.Add("saucepan/star", () => HeroMarks.Glint(9).At(9.5, 9.5));
    }

    /// <summary>Paints the saucepan; (0, 0) is the middle of its rim.</summary>
    static Figure Paint(Figure fig)
    {
        fig.Part(Tube((Rim, -3, 1.5), (Rim + 5, -4.5, 1.3)), Steel);
        fig.Part(Tube((Rim + 5, -4.5, 1.9), (Rim + 14, -7, 2.3)), Wood, light: 0.1);
        fig.Part(
            Polygon([(-Rim + 0.5, 0), (-Rim + 2, Bottom), (Rim - 2, Bottom), (Rim - 0.5, 0)], 4),
            Steel,
            glossy: true
        );
        fig.Mark(Tube((-6, -2.6, 0.8), (-6.6, Bottom + 3, 0.8)), Steel, Shine);
        fig.Part(Tube((-Rim - 0.5, 0, 1.3), (Rim + 0.5, 0, 1.3)), Steel, light: 0.25, contact: 1);
        return fig;
    }
}
