using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A part of a landscape that sits on a wall, or leans on it. When the hero runs into that wall, everything in the
/// wall's cell hops, and a sleeper says that he is asleep.
/// </summary>
public sealed class Lodger : Block
{
    const float HopHeight = 0.2f;
    const float HopSeconds = 0.1f;

    /// <summary>
    /// How far a sleeper's words are moved aside, because in a wide window there is no room right above him.
    /// </summary>
    const float Aside = 1.9f;

    /// <summary>The place of a sleeper's words, measured from his own.</summary>
    static readonly Vector2 balloonPlace = new(0, 0.8f);

    /// <summary>The place where the thing rests between two hops.</summary>
    Vector2 home;

    /// <summary>The cell of the wall on which the thing sits.</summary>
    public Vector2Int Wall { get; init; }
    public bool IsAsleep { get; init; }

    protected override void Start()
    {
        home = Object.LocalPosition;
        Place.Put(this, Wall);
    }

    protected override void Feel(Direction towards)
    {
        foreach (var lodger in Place.Object.FindAllBelow<Lodger>())
            if (lodger.currentPosIndex == currentPosIndex)
                lodger.Stir();
    }

    void Stir()
    {
        Object.KillTweens();
        Object.LocalPosition = home;
        Object.MoveLocalYTo(home.Y + HopHeight, HopSeconds).Repeat(Loop.Yoyo, 2);
        Game.Mixer.Play(IsAsleep ? "enemy_blueSlime_step" : "misc_cutBush", at: Object.Position);
        if (IsAsleep)
            Voices.Instance.SayNext(
                "Asleep",
                Object.Position + balloonPlace,
                aside: currentPosIndex.x < Place.map.Width / 2 ? -Aside : Aside
            );
    }

    /// <summary>The landscape has already set the drawing order.</summary>
    public override void UpdateDepth(int row, int extra = 0) { }
}
