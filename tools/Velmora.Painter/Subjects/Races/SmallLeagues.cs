namespace Velmora.Painter.Subjects.Races;

/// <summary>Signs of the races' four leagues that stand beside players' names.</summary>
sealed class SmallLeagues : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("leagues/wood-small", Wood);
        album.Add("leagues/copper-small", Copper);
        album.Add("leagues/silver-small", Silver);
        album.Add("leagues/gold-small", Gold);
    }

    static Picture Wood()
    {
        var icon = new Icon(12, 10);
        icon.Ellipse(Ramp.Wood, 6, 5, 6, 5, seam: false);
        icon.Ellipse(Path, 6, 5, 4.6, 3.8, seam: false);
        icon.Stamp(4, 3, Path, ".111.", "1...1", "1.1.1", "..1..");
        return icon.Image();
    }

    static Picture Copper()
    {
        var icon = new Icon(11, 10);
        icon.Stamp(
            0,
            0,
            SkinAmber,
            "...33.32...",
            ".3.3333.22.",
            ".33333222..",
            "33332222222",
            ".3320002222",
            "33220.02211",
            "22220002211",
            ".2222222211",
            ".22.222.11.",
            "...22.11..."
        );
        return icon.Image();
    }

    static Picture Silver()
    {
        var icon = new Icon(9, 10);
        icon.Stamp(
            0,
            0,
            Steel,
            "333343333",
            "322241112",
            "322241112",
            "444443333",
            "311132222",
            "311132222",
            ".1113222.",
            "..11322..",
            "...132...",
            "....2...."
        );
        return icon.Image();
    }

    static Picture Gold()
    {
        var icon = new Icon(11, 8);
        icon.Stamp(
            0,
            0,
            Ramp.Gold,
            "3....3....3",
            "33..333..32",
            "33.33332.22",
            "33333222222",
            "33332222222",
            "33222222221",
            ".222222211.",
            ".111111111."
        );
        icon.Dots(Berry, Base, (2, 5), (5, 5), (8, 5));
        return icon.Image();
    }
}
