namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Everyday trousers, and those for the kitchen and for parades.</summary>
sealed class Trousers : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("trousers", PlainTrousers, PlainTrousersIcon);
        album.AddPiece("shorts", Shorts, ShortsIcon);
        album.AddPiece("work_trousers", WorkTrousers, WorkTrousersIcon);
        album.AddPiece("skirt", Skirt, SkirtIcon);
        album.AddPiece("checked_trousers", CheckedTrousers, CheckedTrousersIcon);
        album.AddPiece("striped_trousers", StripedTrousers, StripedTrousersIcon);
    }

    static void PlainTrousers(Pants pants)
    {
        pants.Legs(Berry);
        pants.Hem(lighter: 1);
    }

    static Icon PlainTrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Gold);
        icon.Hems(Berry);
        return icon;
    }

    static void Shorts(Pants pants) => pants.Legs(Berry, shorter: 1);

    static Icon ShortsIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Gold, height: 14);
        icon.Tint(Cuts.Rows(12), lighter: 1);
        return icon;
    }

    /// <summary>Work trousers, mended at one knee.</summary>
    static void WorkTrousers(Pants pants)
    {
        pants.Legs(Berry);
        var (x, y) = pants.Limbs.Soles[0];
        if (pants.View != View.Back && !pants.Pose.Seated)
            pants.Mark(Box(x - 1.6, y - 3.6, x + 1.4, y - 1.4), Gold, Light);
    }

    static Icon WorkTrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Wood);
        icon.Box(Gold, 7.5, 0, 4, 4, edge: 1);
        icon.Box(Gold, 1.5, 10, 5, 5, edge: 1);
        return icon;
    }

    static void Skirt(Pants pants)
    {
        pants.Skirt(Berry, light: 0.2);
        pants.Tint(pants.Pattern((x, _) => Mod(Floor(x), 4) == 0), lighter: -1);
        pants.Erase(pants.Mask(pants.Limbs.Scarf));
    }

    static Icon SkirtIcon()
    {
        var icon = Cuts.Skirt(Berry, belt: Gold);
        // The pleats spread towards the hem.
        icon.Tint((x, y) => y > 5 && Floor((x - 12) * (1.5 - y * 0.03) + 12) is 4 or 8 or 12 or 16 or 20, lighter: -2);
        return icon;
    }

    static void CheckedTrousers(Pants pants)
    {
        pants.Legs(Berry);
        pants.Tint(pants.Checks(), Cream);
    }

    static Icon CheckedTrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Berry);
        var pale = Cuts.Checks(3);
        icon.Tint((x, y) => y > 5 && pale(x, y), Cream);
        return icon;
    }

    static void StripedTrousers(Pants pants)
    {
        pants.Legs(Berry);
        pants.SideStripe(Gold);
    }

    static Icon StripedTrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Gold);
        icon.Both(at => icon.Box(Gold, Min(at(2), at(4)), 4, 2, 16, seam: false));
        return icon;
    }
}
