using Velmora.Characters;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The stage on the workbench. It shows whatever map it is told, as that will look in play; nobody in it wakes, and the hero
/// is a picture of himself.
/// </summary>
public sealed class EditedStage : Location, IUpdated
{
    /// <summary>Cells and the ring of wall around them, however large it becomes.</summary>
    const int Most = StageText.LargestSize + 2;

    /// <summary>So far things look around.</summary>
    const int Near = 2;
    const float Pale = 0.3f;

    readonly Dictionary<MapThing, GridThing> standing = [];
    Landscape? landscape;

    /// <summary>As it should look, and as it does.</summary>
    MapFile? ground;
    MapFile? laid;

    public override bool IsEqualForAll => true;

    /// <summary>Hands reach through all that stands there, and one sees it.</summary>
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
        Grid = new TileGrid(this, Most, Most);
        for (var row = 0; row < Most; row++)
        for (var x = 0; x < Most; x++)
            Grid.tilesInfo[row, x] = new TileInfo(TileCodes.EMPTY_FLOOR);
        Show(map);
        alreadyLoaded = true;
    }

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override void Introduce(ScreenIngame hud) { }

    /// <summary>From now on it is that map. Whatever stays goes on breathing.</summary>
    public void Show(MapFile next)
    {
        map = next;
        ShowGround(next);
        var (gone, come) = (standing.Keys.Except(next.Things).ToList(), next.Things.Except(standing.Keys).ToList());
        foreach (var thing in come.ToList())
            if (gone.Find(old => LooksLike(old, thing)) is { } old && standing.Remove(old, out var shown))
            {
                standing[thing] = shown;
                gone.Remove(old);
                come.Remove(thing);
            }
        gone.ForEach(TakeAway);
        come.ForEach(PutUp);

        // Belts join their neighbours, stones lie on plates, trees are low beside others: they see it as they appear.
        var changed = gone.Concat(come).Select(thing => thing.Cell).ToList();
        foreach (var (thing, shown) in standing.ToList())
            if (
                shown is DirectionalFloor or PuzzleStone or ForestTree
                && changed.Exists(cell => Math.Max(Math.Abs(cell.x - thing.X), Math.Abs(cell.y - thing.Row)) <= Near)
            )
                PutUpAgain(thing);
    }

    /// <summary>Only floor, walls and rails: a cart on its way has put down nothing yet.</summary>
    public void ShowGround(MapFile next)
    {
        if (ground is { } before && next.HasSameGround(before))
            return;
        if (landscape is null || (next.Width, next.Height, next.Head) != (ground!.Width, ground.Height, ground.Head))
        {
            landscape?.Object.Destroy();
            landscape = Landscape.Lay(Object, laid = next);
        }
        ground = next;
    }

    /// <summary>A quick stroke paints many cells at once, and they are laid together.</summary>
    public void Update()
    {
        if (ground == laid)
            return;
        landscape!.Repaint(ground!);
        laid = ground;
    }

    /// <summary>What shows a thing of its map.</summary>
    public SceneObject Shown(MapThing thing) => standing[thing].Object;

    /// <summary>What such a thing looks like, on no cell.</summary>
    public SceneObject Make(MapThing thing)
    {
        if (thing.Code == TileCodes.PLAYER)
            return Dress(Object.AddChild("Hero").Add(new Guest())).Object;
        var made = Game.Templates.Make(thing.Template, Object, WorldAround.Dress(thing));
        // Enemies arrive in a whirl; here they are at home.
        made.LocalScale = Vector2.One;
        // Many choose their looks by their cell.
        made.Get<GridThing>()!.Set(thing.Cell);
        Pose(made, thing);
        return made;
    }

    void PutUp(MapThing thing)
    {
        var shown = thing.Code == TileCodes.PLAYER ? Dress(Guest.Enter(this, thing.Cell, new Guest())) : Put(thing)!;
        shown.Object.LocalScale = Vector2.One;
        Pose(shown.Object, thing);
        if (IsPale)
            foreach (var sprite in shown.Object.FindAllBelow<Sprite>())
                sprite.Alpha *= Pale;
        standing[thing] = shown;
    }

    void PutUpAgain(MapThing thing)
    {
        TakeAway(thing);
        PutUp(thing);
    }

    /// <summary>Spikes that come first are out, so that one can tell them from those that follow.</summary>
    static void Pose(SceneObject shown, MapThing thing)
    {
        if (shown.Get<FloorSpike>() is not null && !thing.Parameters.Has("delay"))
            shown.Get<Animator>()!.Play("Show");
    }

    void TakeAway(MapThing thing)
    {
        if (standing.Remove(thing, out var shown))
            TakeOut(shown);
    }

    /// <summary>Only its way or its patience is another.</summary>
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
