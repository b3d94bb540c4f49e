using Velmora.Characters;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The stage that the player is building. It shows a map as it will look in play, but its enemies don't wake, and the
/// hero is only a figure.
/// </summary>
public sealed class EditedStage : Location, IUpdated
{
    /// <summary>
    /// The largest size with its walls. The grid has it from the beginning, because the stage can grow.
    /// </summary>
    const int LargestSize = StageText.LargestSize + 2;

    /// <summary>The distance in cells within which things depend on their neighbours.</summary>
    const int NeighbourCells = 2;

    /// <summary>The opacity of all things while the player paints the ground below them.</summary>
    const float PaleAlpha = 0.3f;

    readonly Dictionary<MapThing, GridThing> standing = [];
    Landscape? landscape;

    /// <summary>The map whose ground should be seen.</summary>
    MapFile? ground;

    /// <summary>The map whose ground is drawn. It follows in the next step.</summary>
    MapFile? drawnGround;

    public override bool IsEqualForAll => true;

    /// <summary>Whether all things are transparent, because the player is painting the ground below them.</summary>
    public bool IsPale
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var thing in standing.Keys.ToList())
                PutUpAgain(thing);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameManager.Instance.player.FootHolds.Take(this);
    }

    public override void Load()
    {
        Grid = new TileGrid(this, LargestSize, LargestSize);
        for (var row = 0; row < LargestSize; row++)
        for (var x = 0; x < LargestSize; x++)
            Grid.tilesInfo[row, x] = new TileInfo(TileCodes.EMPTY_FLOOR);
        Show(map);
        alreadyLoaded = true;
    }

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override void Introduce(ScreenIngame hud) { }

    /// <summary>Shows another map. Things that haven't changed stay, so their animations go on.</summary>
    public void Show(MapFile next)
    {
        map = next;
        ShowGround(next);
        var gone = standing.Keys.Except(next.Things).ToList();
        var come = next.Things.Except(standing.Keys).ToList();
        foreach (var thing in come.ToList())
            if (gone.Find(old => LooksLike(old, thing)) is { } old && standing.Remove(old, out var shown))
            {
                standing[thing] = shown;
                gone.Remove(old);
                come.Remove(thing);
            }
        gone.ForEach(TakeAway);
        come.ForEach(PutUp);

        // Belts join their neighbours, stones react to plates, and trees are lower beside others. They only notice
        // changes when they are placed again.
        var changed = gone.Concat(come).Select(thing => thing.Cell).ToList();
        foreach (var (thing, shown) in standing.ToList())
            if (
                shown is DirectionalFloor or PuzzleStone or ForestTree
                && changed.Exists(cell => cell == thing.Cell || cell.IsAround(thing.Cell, NeighbourCells))
            )
                PutUpAgain(thing);
    }

    /// <summary>Shows only floor, walls and rails of a map, while a cart is being moved.</summary>
    public void ShowGround(MapFile next)
    {
        if (ground is { } before && next.HasSameGround(before))
            return;
        if (landscape is null || (next.Width, next.Height, next.Head) != (ground!.Width, ground.Height, ground.Head))
        {
            landscape?.Object.Destroy();
            landscape = Landscape.Lay(Object, next);
            drawnGround = next;
        }
        ground = next;
    }

    /// <summary>
    /// Draws the changed ground, once in each step, because a quick stroke paints many cells at once.
    /// </summary>
    public void Update()
    {
        if (ground == drawnGround)
            return;
        landscape!.Repaint(ground!);
        drawnGround = ground;
    }

    /// <summary>Returns the object that shows a thing of the map.</summary>
    public SceneObject Shown(MapThing thing) => standing[thing].Object;

    /// <summary>Makes an object that looks like a thing of the map, without placing it on a cell.</summary>
    public SceneObject Make(MapThing thing)
    {
        if (thing.Code == TileCodes.PLAYER)
            return Dress(Object.AddChild("Hero").Add(new Guest())).Object;
        var made = Game.Templates.Make(thing.Template, Object, WorldAround.Dress(thing));
        // Enemies begin with a scale of 0 and appear in a whirl, which isn't wanted here.
        made.LocalScale = Vector2.One;
        // Many things choose their look by their cell.
        made.Get<GridThing>()!.Set(thing.Cell);
        ShowRaisedSpikes(made, thing);
        return made;
    }

    void PutUp(MapThing thing)
    {
        var shown = thing.Code == TileCodes.PLAYER ? Dress(Guest.Enter(this, thing.Cell, new Guest())) : Put(thing)!;
        shown.Object.LocalScale = Vector2.One;
        ShowRaisedSpikes(shown.Object, thing);
        if (IsPale)
            foreach (var sprite in shown.Object.FindAllBelow<Sprite>())
                sprite.Alpha *= PaleAlpha;
        standing[thing] = shown;
    }

    void PutUpAgain(MapThing thing)
    {
        TakeAway(thing);
        PutUp(thing);
    }

    /// <summary>
    /// Shows the spikes that come first as raised, so that the player can tell them from those that follow.
    /// </summary>
    static void ShowRaisedSpikes(SceneObject shown, MapThing thing)
    {
        if (shown.Get<FloorSpike>() is not null && !thing.Parameters.Has("delay"))
            shown.Get<Animator>()!.Play("Show");
    }

    void TakeAway(MapThing thing)
    {
        if (standing.Remove(thing, out var shown))
            TakeOut(shown);
    }

    /// <summary>Whether two things look the same, so that at most path and delay differ.</summary>
    static bool LooksLike(MapThing one, MapThing other) =>
        (one.Template, one.Cell, one.Parameters.Text("face"))
        == (other.Template, other.Cell, other.Parameters.Text("face"));

    static Guest Dress(Guest hero)
    {
        var worn = PlayerEquipmentManager.Instance;
        hero.Dress(
            PlayerAvatarManager.Instance.currentAvatar,
            new[] { worn.equipedShirt, worn.equipedPants, worn.equipedShoes }.OfType<PlayerEquipment>()
        );
        hero.Face(Direction.Right);
        return hero;
    }
}
