using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// A run as a line of twenty pins, with chests, the portal at the end, and the hero's head in his room.
/// </summary>
sealed class RoomPath : Widget
{
    const float HopSeconds = 0.3f;

    /// <summary>The distance from the pins up to the hero's chin. He hops as high.</summary>
    const float HeroHeight = 7;

    /// <summary>The distance from the lower edge up to the pins, and to the line on which they stand.</summary>
    const float PinHeight = 9;

    static readonly Color way = Color.Parse("#724e7d");
    static readonly Color done = Color.Parse("#fdb92e");

    readonly Image[] pins = [.. Enumerable.Range(1, Descent.NumberOfStages).Select(_ => new Image())];
    readonly AvatarIcon hero = new();
    int reached = 1;

    public RoomPath()
    {
        foreach (var pin in pins)
            Add(pin);
        Add(hero);
        this.High(36);
    }

    /// <summary>Shows the hero in this room.</summary>
    public void Show(int room)
    {
        reached = room;
        for (var i = 0; i < pins.Length; i++)
        {
            pins[i].Picture = Game.Pictures[$"run_path/{PinOf(i + 1)}"];
            pins[i].At(Anchor.BottomLeft, PlaceOf(i + 1), PinHeight);
            pins[i].Pivot = Anchor.Center;
        }
        hero.KillTweens();
        hero.At(Anchor.BottomLeft, PlaceOf(room), PinHeight + HeroHeight);
        hero.Pivot = Anchor.Bottom;
    }

    /// <summary>Lets the hero hop to the next room.</summary>
    public void HopTo(int room)
    {
        var from = hero.AnchoredPosition;
        Show(room);
        var to = hero.AnchoredPosition;
        Game.Tweens.Value(hero, 0, 1, HopSeconds, Move).InRealTime();
        var pin = pins[room - 1];
        pin.ScaleTo(1.5f, HopSeconds).Repeat(Loop.Yoyo, 2).InRealTime();

        void Move(float share) =>
            hero.AnchoredPosition =
                Vector2.Lerp(from, to, share) + new Vector2(0, HeroHeight * MathF.Sin(share * MathF.PI));
    }

    string PinOf(int room) =>
        room == Descent.NumberOfStages
            ? "portal"
            : (room % Descent.RoomsToChest == 0 ? "chest" : "pin") + (room <= reached ? "-done" : "");

    float PlaceOf(int room) => MathF.Round(Width * (room - 0.5f) / Descent.NumberOfStages);

    protected override void Draw(Brush brush)
    {
        var start = PlaceOf(1);
        var here = PlaceOf(reached);
        var end = PlaceOf(Descent.NumberOfStages);
        brush.Rectangle(Corner + new Vector2(start, PinHeight - 1), new Vector2(here - start, 2), done);
        brush.Rectangle(Corner + new Vector2(here, PinHeight - 1), new Vector2(end - here, 2), way);
    }
}
