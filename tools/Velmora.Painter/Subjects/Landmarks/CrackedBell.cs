namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A cracked bell that fell from its beam long ago.</summary>
sealed class CrackedBell : ISubjects
{
    public void AddTo(Album album) => album.Add("cracked_bell/cracked_bell", Draw);

    static Picture Draw()
    {
        const int angle = -16;
        var fig = Standing(84, 72, 64, tilt: angle, pivot: (0, -8));
        // the ring by which it hung
        fig.Part(Tube((-7, -52, 3), (0, -57, 3), (7, -52, 3)), Steel);
        var bell = fig.Part(
            Union(Ellipse(0, -34, 18, 20, 2.3), Polygon([(-17, -34), (17, -34), (27, -8), (-27, -8)], 4)),
            Gold,
            glossy: true
        );
        // two grooves around it
        fig.Shade(bell & fig.Mask((_, y) => Abs(y + 38) < 1 || Abs(y + 18) < 1), Shade);
        fig.Part(Tube((-27, -8, 3.6), (27, -8, 3.6)), Gold, glossy: true, contact: 2);
        // the crack
        fig.Fill(Tube((12, -4, 1.9), (8, -13, 1.6), (13, -19, 1.3), (7, -27, 1), (10, -33, 0.7)), Gold, Line);

        // Moss grows on level ground, so it isn't tilted with the bell.
        var ground = Standing(84, 72, 64);
        ground.Moss((-22, -3, 8), (-10, -1, 6), (24, -3, 7));
        var picture = fig.Image();
        picture.Add(ground.Image(), 0, 0);
        return picture;
    }
}
