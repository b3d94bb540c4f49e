using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>
/// A column down which notes fall: a string over a band of light, and the pad at its end. The pad lights up while a
/// note can be caught there. Whoever catches it makes the string tremble, and light runs up to the key that sounds;
/// after a miss the pad is grey for a moment.
/// </summary>
sealed class Lane : Component
{
    const float FlareSeconds = 0.08f;
    const float LitSeconds = 0.15f;
    const float DullSeconds = 0.3f;
    const float FadeSeconds = 0.2f;
    const float TremblingSeconds = 0.04f;

    /// <summary>Light runs up the string for so long after a catch.</summary>
    const float FlashSeconds = 0.22f;

    /// <summary>The lane glows for so long after a catch.</summary>
    const float BlazeSeconds = 0.45f;

    /// <summary>How far the ring of light around a catch lies above the middle of the pad's cell, in tiles.</summary>
    const float RingHeight = 0.4f;

    /// <summary>How far the large star of a catch lies above the player's head, in tiles.</summary>
    const float StarHeight = 0.2f;

    /// <summary>How often the string swings; an even number brings it to rest where it was.</summary>
    const int StringSwings = 8;

    static readonly Color seen = Engine.Drawing.Color.White;
    static readonly Color unseen = seen with { A = 0 };

    TileMap cord = null!;
    TileMap blaze = null!;
    Sprite flash = null!;
    Sprite light = null!;
    Sprite grey = null!;

    /// <summary>The colour's name, as the pictures have it.</summary>
    public required string Color { get; init; }

    /// <summary>The cell of the pad.</summary>
    public required Vector2Int End { get; init; }

    /// <summary>Whether a note has almost reached the pad, so that whoever stands there looks up at it.</summary>
    public bool IsNoteNear { get; set; }

    public static Lane Lay(SceneObject place, Vector2Int end)
    {
        var thing = place.AddChild("Lane");
        thing.LocalPosition = Landscape.Lift;
        var lane = thing.Add(new Lane { Color = Note.ColorOf(end.x), End = end });
        lane.Lay();
        return lane;
    }

    void Lay()
    {
        var ground = Object.Add(new TileMap { Order = Layout.OnFloor });
        blaze = Object.AddChild("Blaze").Add(new TileMap { Order = Layout.OnFloor, Tint = unseen });
        cord = Object.AddChild("String").Add(new TileMap { Order = Layout.OnFloor });
        for (var row = Note.FirstRow; row < End.y; row++)
        {
            ground.Lay(Game.Pictures[$"falling_note/lane-{Color}"], End.x, row);
            blaze.Lay(Game.Pictures[$"falling_note/blaze-{Color}"], End.x, row);
            cord.Lay(Game.Pictures[$"falling_note/string-{Color}"], End.x, row);
        }
        ground.Lay(Game.Pictures[$"falling_note/socket-{Color}"], End.x, End.y);
        ground.Lay(Game.Pictures[$"falling_note/pad-{Color}"], End.x, End.y);
        cord.Lay(Game.Pictures[$"falling_note/string-end-{Color}"], End.x, End.y);
        flash = Cover("Flash", $"falling_note/flash-{Color}");
        light = Cover("Light", $"falling_note/pad-{Color}-lit");
        grey = Cover("Grey", "falling_note/pad-dull");
    }

    /// <summary>Puts another look of the pad over it, not visible yet.</summary>
    Sprite Cover(string name, [ContentName(ContentKind.Picture)] string look)
    {
        var pad = Object.AddChild(name);
        pad.LocalPosition = End.Centre;
        return pad.Add(new Sprite(look) { Order = Layout.OnFloor, Alpha = 0 });
    }

    /// <summary>Lights the pad: from now on a note can be caught there.</summary>
    public void Flare() => light.FadeTo(1, FlareSeconds);

    /// <summary>Turns the pad grey for a moment: nobody has caught the note.</summary>
    public void Dull()
    {
        light.KillTweens();
        light.Alpha = 0;
        grey.Alpha = 1;
        grey.FadeTo(0, FadeSeconds).Delay(DullSeconds);
    }

    /// <summary>Answers a catch: pad, string and lane light up, and stars fly.</summary>
    public void Ring()
    {
        light.KillTweens();
        light.Alpha = 1;
        light.FadeTo(0, FadeSeconds).Delay(LitSeconds);
        cord.Object.KillTweens();
        cord.Object.LocalPosition = default;
        cord.Object.MoveLocalTo(new Vector2(1f / Frame.ArtPixels, 0), TremblingSeconds).Repeat(Loop.Yoyo, StringSwings);
        blaze.KillTweens();
        blaze.Tint = seen;
        blaze.TintTo(unseen, BlazeSeconds).Ease(Ease.OutQuad);
        RunUp();
        // The ring spreads behind the player, and stars crown his head, so that his face stays visible.
        Burst($"Ring-{Color}", RingHeight, order: -1);
        Burst("Star", Note.CatchHeight + StarHeight, order: 9);
        Burst($"Sparks-{Color}", Note.CatchHeight, order: 10);
    }

    /// <summary>Sends light from the pad up the string.</summary>
    void RunUp()
    {
        flash.Object.KillTweens();
        flash.KillTweens();
        flash.Object.LocalPosition = (End + Direction.Up).Centre;
        flash.Alpha = 1;
        flash.Object.MoveLocalYTo(new Vector2Int(End.x, Note.FirstRow).Centre.Y, FlashSeconds).Ease(Ease.InQuad);
        flash.FadeTo(0, FlareSeconds).Delay(FlashSeconds);
    }

    void Burst(string effect, float height, int order) =>
        Particles.Burst(
            $"falling_note/{effect}",
            Object,
            End.Centre + new Vector2(0, height),
            Extensions.GetSortingOrder(End.y) + order
        );
}
