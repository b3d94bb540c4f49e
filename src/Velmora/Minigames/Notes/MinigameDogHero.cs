using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>Notes fall down three columns, and a jump catches the one overhead.</summary>
public sealed class MinigameDogHero : SmallGame
{
    const int QtyNotes = 40;

    /// <summary>Until then there is a little more time between two.</summary>
    const int SlowNotes = 24;

    /// <summary>The last one has landed by then.</summary>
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

    /// <summary>Each column has a string in its notes' colour, down to the row in which he stands.</summary>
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

    /// <summary>He jumps there. Each column has its own friends in the audience.</summary>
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
