namespace Velmora.World.Landscapes;

/// <summary>A spectator who watches the game, and hops when there is something to cheer about.</summary>
public sealed class Onlooker : Component
{
    /// <summary>
    /// How many spectators are drawn on the sheet <c>fairgoers</c>. Their clips are "Front1", "Side1", "Back1" and so
    /// on.
    /// </summary>
    public const int Fairgoers = 16;

    /// <summary>The height of a hop, in cells.</summary>
    const float HopHeight = 0.22f;
    const float HopSeconds = 0.11f;
    const float LeastRestSeconds = 3;
    const float MoreRestSeconds = 9;

    /// <summary>
    /// The longest delay before a spectator cheers. Each has another one, so that they don't hop as one.
    /// </summary>
    const float SlowestAnswer = 0.25f;

    /// <summary>How far above the floor somebody's feet are who sits in an armchair, in pixels.</summary>
    const int Cushion = 6;

    readonly Action hopTwice;

    /// <summary>Decides when the spectator hops. Neighbours have different numbers, so they don't hop as one.</summary>
    int number;

    public Onlooker() => hopTwice = () => Hop(times: 2);

    /// <summary>Puts a spectator into a layout. x and y say where his feet are.</summary>
    internal static void Settle(
        Layout layout,
        [ContentName(ContentKind.Subject)] string art,
        int x,
        int y,
        bool isFlipped = false,
        Color? light = null,
        string plays = "Idle"
    ) =>
        layout.Inhabit(
            x,
            y,
            y,
            place =>
            {
                var who = place.AddChild("Onlooker");
                who.AddChild("Shadow").Add(new Sprite("hero/shadow"));
                Show(who, art, plays, x, y, isFlipped, light ?? Color.White);
                place.Add(new SeenByHalf(who));
            }
        );

    /// <summary>
    /// Puts a spectator into an armchair, whose side hides his feet. x and y say where the armchair stands.
    /// </summary>
    /// <param name="arm">The armchair's side.</param>
    internal static void Seat(Layout layout, Picture arm, int x, int y, bool isFlipped, Color light, Spectator who) =>
        layout.Inhabit(
            x,
            y,
            y,
            place =>
            {
                var seat = place.AddChild("Seat");
                seat.LocalPosition = new Vector2(0, Cushion) / Frame.ArtPixels;
                Show(seat, who.Art, who.Clip, x, y, isFlipped, light);
                place.AddChild("Arm").Add(new Sprite { Picture = arm, IsFlipped = !isFlipped });
            }
        );

    static void Show(SceneObject place, string art, string clip, int x, int y, bool isFlipped, Color light)
    {
        var body = place.AddChild("Body");
        body.Add(new Sprite { IsFlipped = isFlipped, Tint = light });
        body.Add(new Animator(art)).Play(clip, Chance.Of(x, y, question: 1) * 4);
        body.Add(new Onlooker { number = x * 31 + y });
    }

    /// <summary>Lets all spectators around a place hop.</summary>
    public static void Cheer(SceneObject place)
    {
        foreach (var onlooker in place.FindAllBelow<Onlooker>())
            onlooker.Cheer();
    }

    /// <summary>
    /// Lets the spectator hop twice. This causes no garbage, because whole crowds cheer again and again.
    /// </summary>
    public void Cheer() => Call(hopTwice, SlowestAnswer * Chance.Of(number, 0, question: 2));

    protected override void OnEnabled() => StartRoutine(Watch());

    protected override void OnDisabled()
    {
        Object.KillTweens();
        Object.LocalPosition = default;
    }

    IEnumerator<Wait> Watch()
    {
        for (var time = 0; ; time++)
        {
            yield return Wait.Seconds(LeastRestSeconds + MoreRestSeconds * Chance.Of(number, time, question: 3));
            Hop(times: 1);
        }
    }

    void Hop(int times)
    {
        Object.KillTweens();
        Object.LocalPosition = default;
        Object.MoveLocalTo(new Vector2(0, HopHeight), HopSeconds).Repeat(Loop.Yoyo, 2 * times);
    }
}
