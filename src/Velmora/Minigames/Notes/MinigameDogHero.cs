using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>A minigame in which notes fall down three columns. A jump catches the note above the player.</summary>
public sealed class MinigameDogHero : SmallGame
{
    const int QtyNotes = 40;

    /// <summary>Up to this note, the gaps between notes are a little longer.</summary>
    const int SlowNotes = 24;

    /// <summary>The shortest gap between two notes, in seconds. Chance adds none, one or two more parts.</summary>
    const float ShortestGap = 1;

    /// <summary>Seconds of a part that chance adds between slow notes.</summary>
    const float SlowPart = 0.2f;

    /// <summary>Seconds of a part that chance adds between the last notes.</summary>
    const float QuickPart = 0.05f;

    /// <summary>Seconds after the last note, by which time it has landed.</summary>
    const float LastSeconds = 4.5f;

    static readonly int[] positionsSpawnNote = Note.Columns;

    readonly Dictionary<int, Lane> lanes = [];
    PlayerDogHero player = null!;
    List<Onlooker> audience = [];
    List<StageLamp> lamps = [];

    /// <summary>The key that leads back to the town lies below the orchestra.</summary>
    public override float AboveKey => 1.1f;

    public override void Load()
    {
        base.Load();
        player = Guest.Enter(this, map.Start!.Value, new PlayerDogHero { Moved = Follow });
        Follow(player.currentPosIndex);
        audience = Object.FindAllBelow<Onlooker>();
        lamps = Object.FindAllBelow<StageLamp>();
        foreach (var column in positionsSpawnNote)
            lanes[column] = Lane.Lay(Object, new(column, player.currentPosIndex.y));
        StartRoutine(SpawnNotes());
    }

    /// <summary>Whether a note is about to fall onto this cell.</summary>
    internal bool IsNoteNear(Vector2Int cell) => lanes[cell.x].IsNoteNear;

    IEnumerator<Wait> SpawnNotes()
    {
        for (var qtySpawns = 1; qtySpawns <= QtyNotes; qtySpawns++)
        {
            Game.Pools.Take("NT-Note", tilemapObjectsAbove)
                .Get<Note>()!
                .Fall(lanes[Game.Random.Pick(positionsSpawnNote)]);
            var part = qtySpawns <= SlowNotes ? SlowPart : QuickPart;
            yield return Wait.Seconds(ShortestGap + Game.Random.Below(3) * part);
        }
        yield return Wait.Seconds(LastSeconds);
        EndMinigame();
    }

    /// <summary>
    /// Catches a note on this cell, where the player jumps. The whole house answers: the lane rings, lamps flash in the
    /// note's colour, and for each column other onlookers cheer.
    /// </summary>
    internal void Catch(Vector2Int cell)
    {
        foreach (var note in Object.FindAllBelow<Note>())
        {
            note.MakeWay(cell);
            if (note.canGet && note.currentPosIndex == cell)
            {
                note.Get(cell.Centre.Y);
                lanes[cell.x].Ring();
                foreach (var lamp in lamps)
                    lamp.Flash(Note.ColorOf(cell.x));
                for (var i = cell.x % positionsSpawnNote.Length; i < audience.Count; i += positionsSpawnNote.Length)
                    audience[i].Cheer();
            }
        }
    }
}
