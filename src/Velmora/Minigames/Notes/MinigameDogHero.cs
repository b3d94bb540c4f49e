using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>A minigame in which notes fall down three columns. A jump catches the note above the player.</summary>
public sealed class MinigameDogHero : SmallGame
{
    const int QtyNotes = 40;

    /// <summary>Up to this note, the gaps between notes are a little longer.</summary>
    const int SlowNotes = 24;

    /// <summary>Seconds after the last note, by which time it has landed.</summary>
    const float LastSeconds = 4.5f;

    static readonly int[] positionsSpawnNote = [7, 8, 9];

    PlayerDogHero player = null!;
    List<Onlooker> audience = [];

    public override void Load()
    {
        base.Load();
        player = Guest.Enter(this, map.Start!.Value, new PlayerDogHero { Moved = Follow });
        Follow(player.currentPosIndex);
        audience = Object.FindAllBelow<Onlooker>();
        Tune(player.currentPosIndex.y);
        StartRoutine(SpawnNotes());
    }

    /// <summary>Draws a string in each column, in the colour of its notes, down to the player's row.</summary>
    void Tune(int lastRow)
    {
        var strings = Object.AddChild("Strings").Add(new TileMap { Order = Layout.OnFloor });
        strings.Object.LocalPosition = Landscape.Lift;
        foreach (var column in positionsSpawnNote)
        {
            var color = Note.ColorOf(column);
            for (var row = 1; row < lastRow; row++)
                strings.Lay(Game.Pictures[$"falling_note/string-{color}"], column, row);
            strings.Lay(Game.Pictures[$"falling_note/pad-{color}"], column, lastRow);
        }
    }

    IEnumerator<Wait> SpawnNotes()
    {
        for (var qtySpawns = 1; qtySpawns <= QtyNotes; qtySpawns++)
        {
            Game.Pools.Take("NT-Note", tilemapObjectsAbove).Get<Note>()!.Fall(Game.Random.Pick(positionsSpawnNote));
            yield return Wait.Seconds(1 + Game.Random.Below(3) * (qtySpawns <= SlowNotes ? 0.2f : 0.05f));
        }
        yield return Wait.Seconds(LastSeconds);
        EndMinigame();
    }

    /// <summary>Catches a note on this cell, where the player jumps. For each column, other onlookers cheer.</summary>
    internal void Catch(Vector2Int cell)
    {
        foreach (var note in Object.FindAllBelow<Note>())
            if (note.canGet && note.currentPosIndex == cell)
            {
                note.Get(cell.Centre.Y);
                for (var i = cell.x % positionsSpawnNote.Length; i < audience.Count; i += positionsSpawnNote.Length)
                    audience[i].Cheer();
            }
    }
}
