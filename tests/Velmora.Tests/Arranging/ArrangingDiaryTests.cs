using System.Numerics;
using Velmora.Arranging;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;
using Velmora.House;
using Velmora.Tests.Workshop;
using Velmora.Tools.Strolls;
using Velmora.Workshop;

namespace Velmora.Tests.Arranging;

/// <summary>
/// Pulls pieces of each kind out of their lists and about, in the house and on the workbench. What comes of it must
/// stay as it is stored in the folder Diaries.
/// </summary>
public sealed class ArrangingDiaryTests
{
    static Decorating Work => ScreenHouse.Instance.Work!;

    [Fact]
    public void The_house_is_furnished_as_its_diary_says()
    {
        using var game = new NotedGame { Around = Furniture, HearsOnlyScreens = false };
        new Stroller(game.He).Follow("house Decorate wait:1");
        var lists = ScreenHouse.Instance.contentScreen.FindAll<Pressable>().Count(static one => one.Name == "ListTab");
        for (var list = 0; list < lists; list++)
        {
            game.He.Tap(All("ListTab").ElementAt(list));
            game.Settle();
            Arrange(
                game,
                Cards().First().Name,
                () => Work.Hands,
                Work.Lookout,
                () => Cards().First(),
                new(3, 4),
                new(6, 5)
            );
        }
        game.He.Tap(All("ListTab").First());
        game.Settle();
        Put(game, Cards().First(), Work.Lookout.PointOf(new Vector2Int(3, 4)));
        game.Note("BuyAll", () => new Stroller(game.He).Follow("BuyAll? Yes? wait:2"));
        StoredDiary.ShouldBe("furnishing", game.ToString());

        static IEnumerable<Pressable> All(string name) =>
            ScreenHouse.Instance.contentScreen.FindAll<Pressable>().Where(one => one.Name == name && one.IsActive);

        static IEnumerable<Pressable> Cards() =>
            ScreenHouse
                .Instance.contentScreen.FindAll<Pressable>()
                .Where(static one => one is { IsActive: true } and (ButtonHouseItem or ButtonCollectionItem));
    }

    static IEnumerable<string> Furniture() =>
        HouseEditorManager.Instance.currentHouse?.CurrentRoom is { } room
            ? room
                .addedItems.Select(static piece =>
                    $"{piece.decorationItem.referemceName} {piece.currentPosIndex} turned {piece.currentRotation}{(piece.IsUnpaid ? " unpaid" : "")}"
                )
                .Append(Pictures(room.Object))
            : [];

    /// <summary>Counts what is drawn there, so that a mark that stays behind is told, too.</summary>
    static string Pictures(SceneObject place) =>
        $"{place.FindAllBelow<Sprite>().Count(static one => one is { Object.IsActive: true, Alpha: > 0.5f })} pictures";

    [Fact]
    public void A_stage_is_built_as_its_diary_says()
    {
        using var game = new NotedGame { Around = Pieces, HearsOnlyScreens = false };
        _ = new TestBench(Game.Current, "_4,1,3,0,");
        var manager = WorkshopManager.Instance;
        foreach (
            var piece in TestBench
                .All<ButtonWorkshopObject>()
                .Select(static card => card.workshopObject)
                .GroupBy(static one => one.type)
                .SelectMany(static alike => alike.Take(2))
                .ToList()
        )
            Arrange(
                game,
                piece.Thing.Template,
                () => manager.Hands,
                manager.Lookout,
                () => TestBench.All<ButtonWorkshopObject>().First(card => card.workshopObject == piece),
                new(3, 2),
                new(4, 4)
            );
        StoredDiary.ShouldBe("building", game.ToString());
    }

    [Fact]
    public void The_ground_is_painted_as_its_diary_says()
    {
        using var game = new NotedGame { Around = Pieces, HearsOnlyScreens = false };
        _ = new TestBench(Game.Current, "_4,1,3,0,");
        var (bench, lookout) = (WorkshopManager.Instance.Bench, WorkshopManager.Instance.Lookout);
        Put(game, TestBench.All<ButtonWorkshopObject>().First(), lookout.PointOf(new Vector2Int(3, 2)));
        foreach (
            var brush in (WorkshopObject.Type[])
                [WorkshopObject.Type.FloorDecorative, WorkshopObject.Type.FloorInteractable]
        )
        {
            bench.Brush = brush;
            Stroke($"{brush} over a piece", new(1, 2), new(5, 2));
            Stroke("  and back again", new(5, 2), new(1, 2));
            Stroke("  through the wall", new(0, 0), new(0, 4));
        }
        StoredDiary.ShouldBe("painting", game.ToString());

        void Stroke(string what, Vector2Int from, Vector2Int to) =>
            game.Note(what, () => Pull(game, lookout.PointOf(from), () => lookout.PointOf(to)));
    }

    [Fact]
    public void Each_place_offers_the_pieces_of_its_diary()
    {
        using var game = new TestBench();
        StoredDiary.ShouldBe(
            "offers",
            string.Join('\n', WorkshopCatalogue.Written.Themes.SelectMany(static theme => Offers(theme)))
        );

        static IEnumerable<string> Offers(WorkshopTheme theme) =>
            new Palette(theme, isBeside: true)
                .FindAll<Widget>()
                .Select(static one =>
                    one switch
                    {
                        Label { Text: not "" } list => list.Text,
                        ButtonWorkshopObject { workshopObject: var piece } => $"  {piece.id} {piece.Thing.Template}",
                        _ => "",
                    }
                )
                .Where(static line => line != "")
                .Prepend($"{theme.Name}:");
    }

    static IEnumerable<string> Pieces() =>
        StageText
            .Write(WorkshopManager.Instance.Map)
            .Split('|')[2]
            .Split('/')
            .Index()
            .Where(static cell => cell.Item != "")
            .Select(static cell => $"{cell.Item} on cell {cell.Index}")
            .Append(Pictures(WorkshopManager.Instance.workshopStage.Object));

    /// <summary>Does to a piece all that a hand can do, each twice or interrupted.</summary>
    static void Arrange(
        NotedGame game,
        string name,
        Func<Hands> hands,
        Lookout lookout,
        Func<Pressable> card,
        Vector2Int here,
        Vector2Int there
    )
    {
        Do($"{name} onto {here}", () => Pull(Middle(card()), lookout.PointOf(here)));
        Do("  once more there", () => Pull(Middle(card()), lookout.PointOf(here)));
        Do("  tapped", () => Press(lookout.PointOf(here)));
        Do("  tapped again", () => Press(lookout.PointOf(here)));
        Do($"  to {there}", () => Pull(lookout.PointOf(here), lookout.PointOf(there)));
        Do(
            "  back, but Escape",
            () => Pull(lookout.PointOf(there), lookout.PointOf(here), static he => he.Press(Key.Escape))
        );
        Do("  beside the place", () => Pull(lookout.PointOf(there), lookout.PointOf(new Vector2Int(-2, there.y))));
        Do("  chosen", () => Press(Middle(card())));
        Do("  set down", () => Press(lookout.PointOf(here)));
        Do("  thrown away", () => Pull(lookout.PointOf(here), null));
        Do("  thrown away, too", () => Pull(lookout.PointOf(there), null));

        void Do(string what, Action deed) => game.Note(what, deed);

        void Press(Vector2 point)
        {
            Touch(point, TouchPhase.Began);
            Touch(point, TouchPhase.Ended);
        }

        void Pull(Vector2 from, Vector2? to, Action<Visitor>? before = null) =>
            ArrangingDiaryTests.Pull(game, from, () => to ?? hands().Bin?.Middle ?? from, before);

        void Touch(Vector2 point, TouchPhase phase) => ArrangingDiaryTests.Touch(game, point, phase);
    }

    static void Put(NotedGame game, Pressable card, Vector2 point) => Pull(game, Middle(card), () => point);

    /// <param name="to">Where the piece is set down, asked only when it is carried: then the bin is there.</param>
    static void Pull(NotedGame game, Vector2 from, Func<Vector2> to, Action<Visitor>? before = null)
    {
        Touch(game, from, TouchPhase.Began);
        game.He.Wait(0.4);
        var end = to();
        Touch(game, Vector2.Lerp(from, end, 0.5f), TouchPhase.Held);
        Touch(game, end, TouchPhase.Held);
        before?.Invoke(game.He);
        Touch(game, end, TouchPhase.Ended);
    }

    static void Touch(NotedGame game, Vector2 point, TouchPhase phase)
    {
        Game.Current.Input.PostTouch(InputState.MouseFinger, Game.Current.Canvas.ToPixels(point), phase);
        game.He.Wait(0.1);
    }

    static Vector2 Middle(Widget widget) => widget.ToScene(widget.Corner + widget.Size / 2);
}
