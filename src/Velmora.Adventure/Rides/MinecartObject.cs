using Velmora.Props;

namespace Velmora.Rides;

/// <summary>
/// A minecart that waits on its rails until the hero steps into it, then leaves in the direction in which it looks. One
/// of its pictures lies behind its rider, and one before him.
/// </summary>
[Template("MI-Minecart", "face=Right")]
[OnGrid(TileCodes.MINECART, Layer.Above, Stops.Feet | Stops.Shots)]
[MapWord("face", typeof(Direction))]
public sealed class MinecartObject : GridThing
{
    /// <summary>How long an empty cart takes to stand still on its cell.</summary>
    const float SettleSeconds = 0.06f;

    /// <summary>What a cart looks like that goes in one direction, upright or leaning out of a bend.</summary>
    /// <param name="Clip">The clip of the cart's front, with its wheels.</param>
    /// <param name="Back">The part of the cart behind its rider.</param>
    readonly record struct View(string Clip, Picture Back, Picture Lamp)
    {
        /// <param name="way">Where the cart goes: "Up", "Down", or "Side" for left and right.</param>
        public static View Of(string way, bool isLeaning)
        {
            var pictures = Game.Current.Pictures;
            var name = way.ToLowerInvariant();
            var end = isLeaning ? "-bend" : "";
            return new(
                isLeaning ? $"{way}Bend" : way,
                pictures[$"cart/{name}-behind{end}"],
                pictures[$"cart/{name}-lamp{end}"]
            );
        }
    }

    static readonly string[] ways = ["Up", "Down", "Side"];

    readonly Dictionary<(string Way, bool IsLeaning), View> views = [];
    readonly Action lean;
    readonly Action straighten;
    readonly NextRide nextRide;

    /// <summary>The side to which the cart leans in a bend.</summary>
    Direction outwards;
    bool isLeaning;
    Sprite shadow = null!;
    Sprite back = null!;
    Sprite front = null!;
    Sprite lamp = null!;
    Animator wheels = null!;
    Particles dust = null!;

    /// <summary>The direction in which the cart leaves.</summary>
    public Direction startDirection { get; private set; }

    /// <summary>
    /// The cell on which the cart's rider gets out. Null where the rails don't end, or something lies on them. Maps are
    /// proven to have no rails that lead round for ever.
    /// </summary>
    public Vector2Int? LeadsTo
    {
        get
        {
            var grid = LocationManager.Instance.Grid;
            var cell = currentPosIndex + startDirection;
            var way = startDirection;
            while (cell != currentPosIndex && CartRide.IsFree(cell) && grid.FloorAt<Rail>(cell) is { } rail)
            {
                if (rail is RailEnd)
                    return cell;
                way = rail.TargetDirection(way);
                cell += way;
            }
            return null;
        }
    }

    public MinecartObject()
    {
        lean = () => Lean(true);
        straighten = () => Lean(false);
        nextRide = new NextRide(this);
    }

    protected override void Build(Parameters parameters)
    {
        foreach (var way in ways)
        foreach (var leans in (ReadOnlySpan<bool>)[false, true])
            views[(way, leans)] = View.Of(way, leans);
        shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/24"));
        back = Object.AddChild("Behind").Add(new Sprite());
        var before = Object.AddChild("Before");
        front = before.Add(new Sprite());
        wheels = before.Add(new Animator("cart") { Enabled = false });
        lamp = Object.AddChild("Lamp").Add(new Sprite { IsUnlit = true });
        dust = Object.AddChild("Dust").Add(new Particles("cart/Dust"));
        ChangeDirection(parameters.One<Direction>("face"));
    }

    public override void UpdateDepth(int row, int extra = 0) => UpdateSortinOrder(Extensions.GetSortingOrder(row));

    public void UpdateSortinOrder(int sorting)
    {
        shadow.Order = sorting + Mount.BehindRider - 1;
        dust.Order = shadow.Order;
        back.Order = sorting + Mount.BehindRider;
        front.Order = sorting + Mount.BeforeRider;
        lamp.Order = startDirection == Direction.Up ? back.Order + 1 : front.Order + 1;
    }

    /// <summary>Turns the cart to where it goes, with its lamp ahead.</summary>
    public void ChangeDirection(Direction way)
    {
        startDirection = way;
        ShowView();
    }

    void ShowView()
    {
        var way = startDirection switch
        {
            Direction.Up => "Up",
            Direction.Down => "Down",
            _ => "Side",
        };
        var view = views[(way, isLeaning)];
        wheels.Play(view.Clip);
        back.Picture = view.Back;
        lamp.Picture = view.Lamp;
        // The pictures show a cart that goes to the left or leans to the left. One that goes to the side only dips in a
        // bend, with its front.
        var dips = IsUpOrDown(startDirection) && isLeaning ? outwards : startDirection;
        var isFlipped = dips == Direction.Right;
        lamp.IsFlipped = isFlipped;
        front.IsFlipped = isFlipped;
        back.IsFlipped = isFlipped;
    }

    static bool IsUpOrDown(Direction way) => way is Direction.Up or Direction.Down;

    /// <summary>Lets the cart lean out of a bend, which comes when the present cell is almost passed.</summary>
    /// <param name="cellSeconds">How long the cart needs from cell to cell.</param>
    public void LeanInto(Direction next, float cellSeconds)
    {
        outwards = IsUpOrDown(startDirection) ? next.OpositeDirection() : startDirection;
        CancelCall(straighten);
        Call(lean, cellSeconds / 2);
        Call(straighten, cellSeconds * 1.5f);
    }

    void Lean(bool isLeaning)
    {
        this.isLeaning = isLeaning;
        ShowView();
    }

    // ---- The hero comes to the cart

    /// <summary>
    /// Lets the hero board the cart, if he means to. If he turns towards it in mid-step, he boards it with the next
    /// step.
    /// </summary>
    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (hero.directionChanged)
            return Answer.StepBack;
        if (nextRide.IsMeantBy(hero))
            return Answer.GoOn;
        if (hero.TryBump(towards, isHeard: false))
        {
            hero.AnimatePlayerTarget();
            Wobble(Object, towards);
        }
        nextRide.NotePress(hero);
        return Answer.Stop;
    }

    protected internal override void Yield(Player hero, Direction towards)
    {
        LocationManager.Instance.Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.MINECART);
        hero.EnterMinecart(this);
    }

    /// <summary>Turns the cart's wheels, and lets dust fly up behind it.</summary>
    public void SetOff()
    {
        wheels.Enabled = true;
        dust.Play();
    }

    /// <summary>Leaves the cart where the hero has got out, ready for another ride.</summary>
    public void ComeToRest(Vector2Int cell, Direction wayOut)
    {
        nextRide.AwaitNewPress();
        CancelCall(lean);
        CancelCall(straighten);
        isLeaning = false;
        wheels.Enabled = false;
        dust.Stop();
        var place = LocationManager.Instance.currentLocation!;
        Object.SetParent(place.tilemapObjectsAbove);
        Object.MoveLocalTo(cell.Centre, SettleSeconds);
        Object.TurnTo(0, SettleSeconds);
        ChangeDirection(wayOut);
        Set(cell);
        LocationManager.Instance.Grid.PutObjectOnPosition(cell, TileCodes.MINECART, Object);
    }
}
