/*
 * Checks how the canvas turns fingers and direction keys into presses, drags, scrolling, page
 * turns and moves of the focus. xUnit makes a new instance for each test, so the game and the list
 * of news start fresh. A test builds widgets, moves one finger with Touch or Drag, or calls
 * Canvas.Focus itself, and often compares news, where callbacks leave words in the order they ran.
 * Touch posts one event and steps the game at once, so each event is handled before the next.
 */
using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;

namespace Velmora.Engine.Tests.Interface;

/// <summary>
/// A canvas of 360 × 640 units in a window of 720 × 1280 pixels. Fingers are posted in its units, from its lower left
/// corner.
/// </summary>
public sealed class TouchTests : IDisposable
{
    readonly Game game = new(new Outside());
    readonly List<string> news = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The button covers x 20 to 120 and y 20 to 60. At (60, 90) the finger is outside and the
    /// button rises, but the press still belongs to it and goes on at (62, 40).
    /// </summary>
    [Fact]
    public void Sliding_off_a_button_and_back_still_clicks_it()
    {
        var button = new Pressable(() => news.Add("click")).Sized(100, 40).At(Anchor.BottomLeft, 20, 20);
        button.StateChanged += () => news.Add(button.IsDown ? "down" : "up");
        game.Canvas.Add(button);

        Touch(TouchPhase.Began, 60, 40);
        Touch(TouchPhase.Held, 60, 90);
        Touch(TouchPhase.Held, 62, 40);
        Touch(TouchPhase.Ended, 62, 40);

        Assert.Equal(["down", "up", "down", "up", "click"], news);

        // A finger that is lifted beside the button takes its press back, however near it is.
        news.Clear();
        Touch(TouchPhase.Began, 60, 55);
        Touch(TouchPhase.Held, 60, 65);
        Touch(TouchPhase.Ended, 60, 65);
        Assert.Equal(["down", "up"], news);
    }

    /// <summary>
    /// The bound between a press and a swipe lies between these two drags: 60 units click nothing,
    /// though the finger stays on the key, while (15, 5), nearly 16 units, still clicks.
    /// </summary>
    [Fact]
    public void Swiping_over_a_wide_key_presses_nothing_but_an_unsteady_finger_does()
    {
        game.Canvas.Add(new Pressable(() => news.Add("click")).Sized(300, 40).At(Anchor.BottomLeft));

        Drag(new Vector2(100, 20), new Vector2(160, 20));
        Assert.Empty(news);
        Drag(new Vector2(100, 20), new Vector2(115, 25));
        Assert.Equal(["click"], news);
    }

    [Fact]
    public void Button_put_out_of_use_under_the_finger_rises_and_stays_silent()
    {
        var button = new Pressable(() => news.Add("click")).Sized(100, 40).At(Anchor.BottomLeft);
        game.Canvas.Add(button);

        Touch(TouchPhase.Began, 60, 20);
        button.IsEnabled = false;
        Assert.False(button.IsDown);
        Touch(TouchPhase.Ended, 60, 20);

        Assert.Empty(news);
    }

    /// <summary>
    /// A scale of 0 leaves the key no width, and a hit test that divides by it would get infinity
    /// or NaN.
    /// </summary>
    [Fact]
    public void Key_that_has_yet_to_grow_is_nowhere()
    {
        var key = new Pressable(() => news.Add("click")).Sized(100, 40).At(Anchor.BottomLeft);
        game.Canvas.Add(key);
        key.LocalScale = new Vector2(0, 1);

        Touch(TouchPhase.Began, 60, 300);
        Touch(TouchPhase.Ended, 60, 300);

        Assert.Empty(news);
    }

    [Fact]
    public void Key_covered_since_the_finger_came_down_does_nothing()
    {
        game.Canvas.Add(new Pressable(() => news.Add("click")).Sized(100, 40).At(Anchor.BottomLeft));
        Touch(TouchPhase.Began, 60, 20);
        // Added last, the cover lies on top, so the finger is lifted over it. A click needs the
        // key under the finger at the end too.
        game.Canvas.Add(new Widget().Solid().Fill());
        Touch(TouchPhase.Ended, 60, 20);

        Assert.Empty(news);
    }

    /// <summary>
    /// The first key plays nothing, so PressedInSilence adds "click". The second asks the mixer for
    /// "bell", which must not bring a click as well. The disabled key at 100 and the empty canvas
    /// at 300 add nothing.
    /// </summary>
    [Fact]
    public void Whatever_answers_a_finger_is_heard_once()
    {
        game.Canvas.PressedInSilence += () => news.Add("click");
        game.Mixer.Asked += news.Add;
        game.Canvas.Add(new Pressable(static () => { }).Sized(40, 40).At(Anchor.BottomLeft));
        game.Canvas.Add(new Pressable(() => game.Mixer.Play("bell")).Sized(40, 40).At(Anchor.BottomLeft, 40));
        game.Canvas.Add(
            new Pressable { IsEnabled = false }
                .Sized(40, 40)
                .At(Anchor.BottomLeft, 80)
        );
        foreach (var x in new[] { 20, 60, 100, 300 })
        {
            Touch(TouchPhase.Began, x, 20);
            Touch(TouchPhase.Ended, x, 20);
        }

        Assert.Equal(["click", "bell"], news);
    }

    /// <summary>
    /// The solid widget hides the left half of the key and swallows the finger at 25. At 75 the key
    /// takes it, and at 200 it is free. "below" follows "75 free: 0" because the click waits for
    /// the lift.
    /// </summary>
    [Fact]
    public void Topmost_widget_takes_the_finger_and_the_world_gets_the_rest()
    {
        game.Canvas.Add(new Pressable(() => news.Add("below")).Sized(100, 100).At(Anchor.BottomLeft));
        game.Canvas.Add(new Widget().Solid().Sized(50, 100).At(Anchor.BottomLeft));

        foreach (var x in new[] { 25, 75, 200 })
        {
            Touch(TouchPhase.Began, x, 50);
            news.Add($"{x} free: {game.Canvas.FreeTouches.Count}");
            Touch(TouchPhase.Ended, x, 50);
        }

        Assert.Equal(["25 free: 0", "75 free: 0", "below", "200 free: 1"], news);
    }

    /// <summary>
    /// The screen under the finger has closed. If the finger keeps dragging, it drags the game behind.
    /// </summary>
    [Fact]
    public void A_pull_outlives_what_it_began_on()
    {
        var screen = new Widget().Solid().Sized(100, 100).At(Anchor.BottomLeft);
        game.Canvas.Add(screen);
        Touch(TouchPhase.Began, 50, 50);
        screen.IsActiveItself = false;
        Touch(TouchPhase.Held, 52, 50);
        Assert.Empty(game.Canvas.FreeTouches);
        Touch(TouchPhase.Held, 80, 50);
        // Two units were too few to count as a pull, 30 are enough. The phase posted is Held, but
        // the world gets Began, as it has not heard of this finger before.
        Assert.Equal(TouchPhase.Began, Assert.Single(game.Canvas.FreeTouches).Phase);
        Touch(TouchPhase.Ended, 80, 50);
    }

    /// <summary>
    /// The keys cover x 100 to 120 and 125 to 145. 94 is near enough to "small", 60 is not. 121 is
    /// 1 unit from "small" and 4 from the neighbour, yet the neighbour gets it, so nearness alone
    /// does not decide.
    /// </summary>
    [Fact]
    public void Finger_beside_a_small_key_means_the_key_unless_it_meets_another()
    {
        var panel = new Widget { Key("small", 100), Key("neighbour", 125) }
            .Solid()
            .Fill();
        game.Canvas.Add(panel);

        foreach (var x in new[] { 94, 121, 127, 60 })
        {
            Touch(TouchPhase.Began, x, 110);
            Touch(TouchPhase.Ended, x, 110);
        }

        Assert.Equal(["small", "neighbour", "neighbour"], news);

        Widget Key(string name, float x) =>
            new Pressable(() => news.Add(name)).Sized(20, 20).At(Anchor.BottomLeft, x, 100);
    }

    [Fact]
    public void Pulling_a_button_scrolls_the_list_it_lies_in_and_sideways_turns_the_page_around_it()
    {
        var list = new Scroll();
        for (var i = 0; i < 20; i++)
            list.Add(new Pressable(() => news.Add("click")).High(50));
        var pages = new Pages { list, new Widget(), new Widget() }.Fill();
        game.Canvas.Add(pages);

        Drag(new Vector2(180, 300), new Vector2(180, 400));
        Assert.InRange(list.Offset, 90, 300);

        // 220 units across and only 10 up: the pages take this drag although it begins on a button
        // in the list.
        Drag(new Vector2(300, 300), new Vector2(80, 310));
        Assert.Equal(1, pages.CurrentPage);
        Assert.Empty(news);

        Wait(1);
        Assert.Equal(-360, list.Position.X - pages.Position.X, 0.5f);
    }

    [Fact]
    public void List_that_opens_under_keys_begins_with_its_first_row()
    {
        var rows = Enumerable.Range(0, 20).Select(_ => new Pressable(() => { }).High(50)).ToList();
        var list = new Scroll();
        rows.ForEach(list.Add);
        // A panel has this size when it begins to open.
        game.Canvas.Add(new Widget { list.Fill() }.Fill());
        ((Widget)game.Canvas.Children[^1]).LocalScale = Vector2.Zero;

        // At a scale of zero the rows' places in the scene fall together, so the offset has to
        // come from their places within the list.
        game.Canvas.Focus.Show(rows[0]);
        Assert.Equal(0, list.Offset);
        game.Canvas.Focus.Show(rows[19]);
        Assert.Equal(list.LargestOffset, list.Offset);
    }

    /// <summary>
    /// WantsDrag stays false: from its start the finger goes (-20, 10), (-60, 40) and (-100, 70),
    /// never more up than across. So it is ComesOutOfLists that frees the piece, once the finger is
    /// above the list's 40 units.
    /// </summary>
    [Fact]
    public void What_a_finger_takes_along_comes_out_of_its_list_however_slanting_it_is_pulled()
    {
        var row = new Row { new Piece(news).Sized(600, 40) };
        game.Canvas.Add(new Scroll(row, isAcross: true).Sized(360, 40).At(Anchor.BottomLeft));

        Touch(TouchPhase.Began, 200, 20);
        Touch(TouchPhase.Held, 180, 30);
        Assert.Empty(news);
        Touch(TouchPhase.Held, 140, 60);
        Touch(TouchPhase.Ended, 100, 90);

        Assert.Equal(["out", "put down"], news);
    }

    sealed class Piece(List<string> news) : Pressable
    {
        protected internal override bool ComesOutOfLists => true;

        /// <summary>
        /// Only steeply upwards: (10, 20) counts, (10, 10) and (0, -20) do not.
        /// </summary>
        protected internal override bool WantsDrag(Vector2 way) => way.Y > MathF.Abs(way.X);

        protected internal override void OnDragBegan(Finger finger) => news.Add("out");

        protected internal override void OnDragEnded(Finger finger) => news.Add("put down");
    }

    /// <summary>
    /// Children[1] is the button from x 200 to 300. The finger at 60 is on the other button and the
    /// one at 5 on neither, yet the highlight keeps both from becoming free touches.
    /// </summary>
    [Fact]
    public void Highlight_lets_only_the_lit_button_be_touched()
    {
        foreach (var x in new[] { 20, 200 })
            game.Canvas.Add(new Pressable(() => news.Add($"{x}")).Sized(100, 40).At(Anchor.BottomLeft, x, 20));
        var highlight = new Highlight().Fill();
        game.Canvas.Add(highlight);
        // No step has run yet, so the buttons need their places before PointAt looks for one.
        game.Canvas.ArrangeNow();
        highlight.PointAt((Widget)game.Canvas.Children[1], new Vector2(110, 50));

        foreach (var x in new[] { 60, 250, 5 })
        {
            Touch(TouchPhase.Began, x, 40);
            Assert.Empty(game.Canvas.FreeTouches);
            Touch(TouchPhase.Ended, x, 40);
        }

        Assert.Equal(["200"], news);
    }

    [Fact]
    public void Highlight_follows_a_thing_of_the_world()
    {
        var camera = game.Root.AddChild("Camera").Add(new Camera { HalfHeight = 10 });
        var chest = game.Root.AddChild("Chest");
        chest.LocalPosition = new Vector2(2, 3);
        var highlight = new Highlight().Fill();
        game.Canvas.Add(highlight);
        game.Canvas.ArrangeNow();
        highlight.PointAt(chest, new Vector2(40));
        // The camera shows 10 units above its middle and the canvas has 320 there, so one unit of
        // the world makes 32: (2, 3) becomes (64, 96).
        Assert.Equal(new Vector2(64, 96), highlight.Light.LocalPosition);

        camera.Object.LocalPosition = new Vector2(1, 0);
        // Drawing alone must move the light, without a step. From the camera the chest is now at
        // (1, 3).
        game.Canvas.Draw(new DrawList());

        Assert.Equal(new Vector2(32, 96), highlight.Light.LocalPosition);
    }

    /// <summary>
    /// Both buttons fill the canvas, the group's on top. Once LetsTouchesPass is true, the group's
    /// child is passed over as well.
    /// </summary>
    [Fact]
    public void A_group_fades_as_one_and_may_let_fingers_through()
    {
        game.Canvas.Add(new Pressable(() => news.Add("below")).Fill());
        var group = new Widget { new Pressable(() => news.Add("above")).Fill() }.Fill();
        game.Canvas.Add(group);
        foreach (var passes in new[] { false, true })
        {
            group.LetsTouchesPass = passes;
            Touch(TouchPhase.Began, 60, 40);
            Touch(TouchPhase.Ended, 60, 40);
            Wait(0.5);
        }

        Assert.Equal(["above", "below"], news);
    }

    [Fact]
    public void Pages_tell_in_every_step_how_far_each_is_from_the_middle()
    {
        var pages = new Pages { new Widget("first"), new Widget("second") }.Fill();
        var distances = new Dictionary<string, float>();
        pages.PageMoved += (page, distance) => distances[page.Name] = distance;
        game.Canvas.Add(pages);
        game.Step();
        Assert.Equal((0, 1), (distances["first"], distances["second"]));

        Touch(TouchPhase.Began, 300, 300);
        Touch(TouchPhase.Held, 290, 300);
        Touch(TouchPhase.Held, 200, 300);
        // The finger has gone 100 of 360 units, or 90 after the first move: 0.28 or 0.25 of a
        // page. Distances have no sign, so the two add up to 1.
        Assert.InRange(distances["first"], 0.2f, 0.3f);
        Assert.Equal(1, distances["first"] + distances["second"], 3);
        Touch(TouchPhase.Ended, 200, 300);

        // Beyond the last page, pages follow the finger by only a third of its way.
        pages.JumpTo(1);
        Touch(TouchPhase.Began, 300, 300);
        Touch(TouchPhase.Held, 290, 300);
        Touch(TouchPhase.Held, 200, 300);
        Touch(TouchPhase.Held, 110, 300);
        // A third of 190 units is 63, or 0.18 of a page. Without the brake it would be 0.53.
        Assert.InRange(distances["second"], 0.1f, 0.35f);
    }

    /// <summary>
    /// The first four points lie 4 units outside one side each and click. The fifth is 30 above the
    /// key and must not.
    /// </summary>
    [Fact]
    public void A_small_key_is_pressed_beside_each_of_its_sides()
    {
        game.Canvas.Add(new Pressable(() => news.Add("click")).Sized(20, 20).At(Anchor.BottomLeft, 100, 100));
        foreach (var (x, y) in new[] { (96, 110), (124, 110), (110, 96), (110, 124), (110, 150) })
        {
            Touch(TouchPhase.Began, x, y);
            Touch(TouchPhase.Ended, x, y);
        }

        Assert.Equal(4, news.Count);
    }

    /// <summary>
    /// 100 units stand for 0 to 4, so x 25 gives 1 and 75 gives 3, even 40 units above the slider.
    /// 500 stops at 4, and lifting there reports nothing. KeyStep is a share of the range: 0.25 of
    /// 4 leads back to 3.
    /// </summary>
    [Fact]
    public void A_slider_follows_finger_and_keys_up_to_its_ends()
    {
        var slider = new Slider(value: 2, least: 0, most: 4) { KeyStep = 0.25f }
            .Sized(100, 20)
            .At(Anchor.BottomLeft);
        slider.Changed += value => news.Add($"{value:0}");
        game.Canvas.Add(slider);

        Touch(TouchPhase.Began, 25, 10);
        Touch(TouchPhase.Held, 75, 60);
        Touch(TouchPhase.Held, 500, 60);
        Touch(TouchPhase.Ended, 500, 60);
        game.Canvas.Focus.Show(slider);
        game.Canvas.Focus.Move(-Vector2.UnitX);

        Assert.Equal(["1", "3", "4", "3"], news);
    }

    /// <summary>
    /// The grid is a b over c d. Without a focus, the first move lands on a. The second move down
    /// from d stays there, as "outside" is not within Scope.
    /// </summary>
    [Fact]
    public void Keys_go_to_the_nearest_button_that_way_and_stay_in_their_panel()
    {
        var panel = new Grid(columns: 2, gap: 8).Sized(200, 100).At(Anchor.Center);
        foreach (var name in new[] { "a", "b", "c", "d" })
            panel.Add(new Pressable(() => news.Add(name)).High(40).Named(name));
        game.Canvas.Add(panel);
        game.Canvas.Add(new Pressable(() => news.Add("outside")).Sized(40, 40).At(Anchor.Bottom));
        game.Canvas.Focus.Scope = panel;

        var (right, down, left, up) = (Vector2.UnitX, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitY);
        foreach (var way in new[] { down, right, down, down, left, up })
        {
            game.Canvas.Focus.Move(way);
            game.Canvas.Focus.Submit();
        }

        Assert.Equal(["a", "b", "d", "d", "c", "a"], news);

        // The focused button is disabled after its last use, but keeps the focus, so that the next press does nothing.
        game.Canvas.Focus.Move(down);
        panel.Find<Pressable>("c")!.IsEnabled = false;
        game.Step();
        game.Canvas.Focus.Submit();
        Assert.Equal(6, news.Count);

        // The focused button has disappeared: the focus moves to the nearest one instead of the first.
        panel.Find<Pressable>("d")!.IsActiveItself = panel.Find<Pressable>("c")!.IsActiveItself = false;
        game.Step();
        Assert.Equal("a", game.Canvas.Focus.Current?.Name);
    }

    /// <summary>
    /// The tab is 8 units to the right and 60 up, the cart 280 to the right and level. The tab is
    /// nearer, but it lies up rather than right.
    /// </summary>
    [Fact]
    public void Keys_leave_a_shelf_for_what_stands_beside_it_and_not_for_its_tabs()
    {
        foreach (var (name, x, y) in new[] { ("goods", 20, 0), ("tab", 28, 60), ("cart", 300, 0) })
            game.Canvas.Add(new Pressable(() => { }).Sized(34, 44).At(Anchor.BottomLeft, x, y).Named(name));
        game.Canvas.Focus.Show(game.Canvas.Find<Pressable>("goods"));

        game.Canvas.Focus.Move(Vector2.UnitX);

        Assert.Equal("cart", game.Canvas.Focus.Current?.Name);
    }

    /// <summary>
    /// At most nine rows of 40 can touch a height of 300, hence 8 to 10 made for 1000 entries. As
    /// rows are reused, only Entry tells where the focus is. The button below must not catch it
    /// before the last entry.
    /// </summary>
    [Fact]
    public void Long_list_reuses_its_rows_and_keys_walk_through_all_of_it()
    {
        var made = 0;
        var list = new RowList<Row>(
            rowHeight: 40,
            make: () =>
            {
                made++;
                return new Row();
            },
            show: (row, entry) => row.Entry = entry
        )
        {
            Count = 1000,
        };
        list.Sized(200, 300).At(Anchor.Center);
        game.Canvas.Add(list);
        game.Canvas.Add(new Pressable().Sized(200, 40).At(Anchor.Bottom));

        game.Canvas.Focus.Show(list.Find<Row>());
        for (var i = 1; i < 1000; i++)
        {
            game.Canvas.Focus.Move(-Vector2.UnitY);
            if (i != 500)
                continue;
            // The list fades out at its edge, so the focused row must keep a distance from there.
            game.Canvas.ArrangeNow();
            var row = game.Canvas.Focus.Current!;
            Assert.InRange(row.ToScene(row.Corner).Y - list.ToScene(list.Corner).Y, 10, 40);
        }

        Assert.Equal(999, (game.Canvas.Focus.Current as Row)?.Entry);
        Assert.InRange(made, 8, 10);
    }

    sealed class Row : Pressable
    {
        public int Entry { get; set; }
    }

    /// <summary>
    /// Ten equal steps let a drag grow gradually. The last Held is already at the end, so the lift
    /// adds no way.
    /// </summary>
    void Drag(Vector2 from, Vector2 to)
    {
        Touch(TouchPhase.Began, from.X, from.Y);
        for (var i = 1; i <= 10; i++)
            Touch(TouchPhase.Held, from.X + (to.X - from.X) * i / 10, from.Y + (to.Y - from.Y) * i / 10);
        Touch(TouchPhase.Ended, to.X, to.Y);
    }

    void Touch(TouchPhase phase, float x, float y)
    {
        // Canvas units count from the middle, those of the tests from the lower left corner: (60,
        // 40) becomes (-120, -280).
        game.Input.PostTouch(1, game.Canvas.ToPixels(new Vector2(x, y) - game.Canvas.Size / 2), phase);
        game.Step();
    }

    /// <summary>
    /// 120 steps make a second, so Wait(0.5) takes 60.
    /// </summary>
    void Wait(double seconds)
    {
        for (var i = 0; i < seconds * 120; i++)
            game.Step();
    }
}
