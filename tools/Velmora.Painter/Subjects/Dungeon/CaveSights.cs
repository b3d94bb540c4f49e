namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Huge creatures that fill a whole cave, one at each depth. All of them are asleep, or nearly; the second picture
/// breathes out.
/// </summary>
sealed class CaveSights : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add(
            "snoring_tree",
            name => Gloom.Darken(SnoringTree.Draw(name == "out"), [Gold], (-71, -136, 26), (80, -126, 26)),
            "in",
            "out"
        );
        album.Add("mother_mushroom", name => Gloom.Darken(MotherMushroom.Draw(name == "out"), [Water]), "in", "out");
        album.Add("stone_cat", name => Gloom.Darken(StoneCat.Draw(name == "out"), [Sky, Water]), "in", "out");
        album.Add("furnace_cat", name => FurnaceCat.Draw(name == "out"), "in", "out");
    }
}
