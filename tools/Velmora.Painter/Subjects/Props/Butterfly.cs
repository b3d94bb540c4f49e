namespace Velmora.Painter.Subjects.Props;

/// <summary>A butterfly with two beating wings. It is painted in Sky; the sheet's colors lines recolour it.</summary>
sealed class Butterfly : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, wide) in new[] { ("open", 1), ("half", 0.62), ("shut", 0.25) })
            album.Add($"butterfly/{name}", () => Draw(wide));
    }

    static Picture Draw(double wide)
    {
        var fig = new Figure(24, 20, origin: (12, 11));
        foreach (var side in Sides)
        {
            // lower and upper wing
            fig.Part(Ellipse(side * 2.8 * wide, 2, 2.8 * wide, 2.5, turn: side * 30), Sky, flat: Base);
            var upper = fig.Part(Ellipse(side * 4.3 * wide, -2.6, 4.2 * wide, 3.6, turn: side * -24), Sky, flat: Light);
            if (wide > 0.5)
                fig.Fill(Ellipse(side * 4.6 * wide, -2.8, 1.4 * wide, 1.2), Sky, Shine, upper);
        }
        // the body and two feelers
        fig.Fill(Box(-0.5, -3, 0.5, 4), Ink, Line);
        foreach (var side in Sides)
            fig.Stamp(side * 2 - 0.5, -6, ["K"]);
        return fig.Image().At(12, 11);
    }
}
