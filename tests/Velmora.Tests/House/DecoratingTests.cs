using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.House;
using Velmora.Presents;
using Velmora.TownLife;
using Velmora.UI;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.Tests.House;

public sealed class DecoratingTests
{
    const string Empty = "0-0|1;1;&";

    (int, int) Money(Household home) => (home.Life.Save.Coins, home.Life.Save.Gems);

    /// <summary>
    /// Opens a house with a pouf for 75 coins, a music box for 25 gems and dark boards for 100 coins to pay, and a
    /// chair that the player already owns.
    /// </summary>
    static Household Shop()
    {
        var home = new Household("0-0|1;1;0,1,2,3,3/&");
        home.Life.Save.Coins = 300;
        home.Life.Save.Gems = 100;
        home.Click("Decorate");
        home.Move(2, 3, 4, 6);
        home.Place(Category.Seat, 23, 6, 6);
        home.Place(Category.Decorative, 38, 7, 6);
        home.Screen.Work!.Cart.ChangeDecoration(HouseEditorManager.Instance.GetItemById(Category.Floor, 2)!);
        return home;
    }

    [Fact]
    public void All_of_it_is_paid_once()
    {
        using var home = Shop();
        Assert.Equal("0-0|1;1;0,1,4,6,3/& ", home.Stored);
        home.Click("BuyAll");
        ScreenPopup.Instance.ButtonYes();
        ScreenPopup.Instance.ButtonYes();
        home.Life.Wait(1);

        Assert.Equal((125, 75), Money(home));
        Assert.Equal("0-0|2;1;0,1,4,6,3/0,23,6,6,3/3,38,7,6,3/& 6,1,1|", home.Stored);
        Assert.Null(home.Screen.Work);
    }

    /// <summary>The first press asks, and only the second one pays.</summary>
    [Fact]
    public void No_hasty_key_pays()
    {
        using var home = Shop();
        foreach (var (key, pause, coins) in new[] { (Key.D1, 0.1, 300), (Key.Enter, 1, 300), (Key.Enter, 1, 125) })
        {
            home.Life.Game.Input.PostKey(key, isDown: true);
            home.Life.Wait(0.1);
            home.Life.Game.Input.PostKey(key, isDown: false);
            home.Life.Wait(pause);
            Assert.Equal(coins, home.Life.Save.Coins);
        }
    }

    [Fact]
    public void Cancelled_it_goes_back_but_moved_chairs_stay()
    {
        using var home = Shop();
        home.Screen.Back();
        home.Life.Wait(1);
        home.Answer(yes: true);

        Assert.Equal((300, 100), Money(home));
        Assert.Equal("0-0|1;1;0,1,4,6,3/& ", home.Stored);
        Assert.Equal([new(4, 6)], home.House.CurrentRoom.addedItems.Select(piece => piece.currentPosIndex));
        Assert.Equal(1, home.House.CurrentRoom.Floor.Shown.id);
    }

    [Fact]
    public void Who_cant_pay_keeps_his_cart_and_his_money()
    {
        using var home = Shop();
        home.Life.Save.Gems = 24;
        home.Click("BuyAll");
        home.Answer(yes: false);
        Assert.Equal((300, 24, true), (home.Life.Save.Coins, home.Life.Save.Gems, home.Screen.CartHaveItems));
    }

    /// <summary>Visitors are shown only houses in today's format, so they would find another house.</summary>
    [Fact]
    public void An_old_house_is_written_anew_when_he_comes_home()
    {
        using var home = new Household("0|2;3;0,1,2,3,3/&");
        Assert.Equal("0-0|2;3;0,1,2,3,3/& ", home.Stored);
    }

    /// <summary>Another message has replaced the one about the new room.</summary>
    [Fact]
    public void A_room_that_is_paid_stays_his_before_it_stands()
    {
        using var home = new Household("0-0|1;1;0,1,2,3,3/&");
        home.Life.Save.Coins = 200;
        Assert.True(HouseEditorManager.Instance.TryUpgrade());
        home.Click("Decorate");
        home.Move(2, 3, 4, 6);
        Assert.Equal("1-1|1;1;0,1,4,6,3/&1;1;& 6,1,1|7,1,1|", home.Stored);
    }

    /// <summary>
    /// After every single action each piece must be stored exactly once: in the room or in the inventory.
    /// </summary>
    [Fact]
    public void Whenever_the_game_is_killed_nothing_is_lost_or_doubled()
    {
        using var home = new Household(Empty, "0,23,2|");
        home.Click("Decorate");
        home.Place(Category.Seat, 23, 3, 3);
        Assert.Equal("0-0|1;1;0,23,3,3,3/& 0,23,1|", home.Stored);
        home.Place(Category.Seat, 23, 4, 3);
        Assert.Equal("0-0|1;1;0,23,3,3,3/0,23,4,3,3/& ", home.Stored);
        // The player doesn't own a third pouf. When the first one goes into the bin, it pays for the third.
        home.Place(Category.Seat, 23, 5, 3);
        var bench = home.Screen.Work!.Bench;
        bench.GiveBack((DecorationItemPrefab)bench.PieceAt(new(3, 3))!);
        Assert.Equal("0-0|1;1;0,23,4,3,3/0,23,5,3,3/& ", home.Stored);
        bench.GiveBack((DecorationItemPrefab)bench.PieceAt(new(4, 3))!);
        Assert.Equal("0-0|1;1;0,23,5,3,3/& 0,23,1|", home.Stored);

        // A piece that is being moved stays stored where it was.
        home.Screen.Work.Hands.Press(home.Screen.Work.Lookout.PointOf(new Vector2Int(5, 3)));
        home.Life.Wait(0.4);
        Assert.Equal("0-0|1;1;0,23,5,3,3/& 0,23,1|", home.Stored);
        home.Life.Game.Outside.Screen.Resize(500, 900);
        home.Life.Wait(0.2);
        Assert.NotNull(home.Screen.Work.Bench.PieceAt(new(5, 3)));
    }

    /// <summary>
    /// After hundreds of random actions the player must own exactly what he had and what he has paid for.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_his_hands_do_the_sum_stays_the_same(int seed)
    {
        using var home = new Household("0-0|1;1;0,1,2,3,3/1,1,4,4,1/2,1,4,8,1/&", "0,1,2|0,11,1|4,4,1|6,2,1|7,3,2|");
        var (chance, owned) = (new Random(seed), Count());
        var had = owned.Values.Sum();
        var room = home.House.CurrentRoom.Object;
        var things = room.Children.Count;
        (Category Category, int Id)[] goods =
        [
            (Category.Seat, 1),
            (Category.Seat, 11),
            (Category.Table, 1),
            (Category.Carpet, 1),
            (Category.DecorativeWall, 4),
            (Category.Floor, 2),
            (Category.Wall, 3),
            (Category.Wall, 4),
        ];
        for (var deed = 0; deed < 200; deed++)
        {
            home.Life.Save.Coins = 9999;
            home.Life.Save.Gems = 9999;
            if (home.Screen.Work is null)
                home.Click("Decorate");
            var (work, what) = (home.Screen.Work!, goods[chance.Next(goods.Length)]);
            switch (chance.Next(12))
            {
                case < 4 when what.Category is Category.Floor or Category.Wall:
                    work.Cart.ChangeDecoration(HouseEditorManager.Instance.GetItemById(what.Category, what.Id)!);
                    break;
                case < 4:
                    home.Place(what.Category, what.Id, chance.Next(11), chance.Next(12));
                    break;
                case < 7:
                    home.Move(chance.Next(11), chance.Next(12), chance.Next(11), chance.Next(12));
                    break;
                case < 10:
                    home.Tap(chance.Next(11), chance.Next(12));
                    break;
                case 10 when work.Bench.PieceAt(new(chance.Next(11), chance.Next(12))) is DecorationItemPrefab piece:
                    work.Bench.GiveBack(piece);
                    break;
                case 11:
                    var isBought = chance.Next(2) == 0 && home.Screen.CartHaveItems;
                    if (isBought)
                        foreach (var item in work.Cart.Goods)
                            owned[(item.category, item.id)] = owned.GetValueOrDefault((item.category, item.id)) + 1;
                    home.Click(isBought ? "BuyAll" : "Close");
                    if (ScreenPopup.Instance.isOpen)
                        home.Answer(yes: true);
                    if (ScreenPopup.Instance.isOpen)
                        home.Answer(yes: true);
                    Assert.Equal(things, room.Children.Count);
                    break;
            }
            Assert.Equal(owned.OrderBy(one => one.Key), Count().OrderBy(one => one.Key));
        }
        Assert.True(owned.Values.Sum() > had, "He has bought nothing.");

        Dictionary<(Category, int), int> Count()
        {
            var counts = new Dictionary<(Category, int), int>();
            void Add(Category category, int id, int qty)
            {
                if (qty > 0)
                    counts[(category, id)] = counts.GetValueOrDefault((category, id)) + qty;
            }
            foreach (var room in HouseLayout.Read(home.Life.Save.HousePlacedItems).Rooms)
            {
                Add(Category.Floor, room.Floor, 1);
                Add(Category.Wall, room.Wall, 1);
                foreach (var piece in room.Pieces)
                    Add(piece.category, piece.id, 1);
            }
            foreach (var entry in SavedList.Entries(home.Life.Save.HouseInventory, 3, static _ => { }, '|'))
                Add((Category)entry[0], entry[1], entry[2]);
            return counts;
        }
    }

    /// <summary>
    /// While one finger pulled a piece out of the lists, another one that pulled, or gave something back, made it the
    /// player's own.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_finger_makes_nothing_free(bool pulls)
    {
        using var home = new Household(Empty);
        home.Life.Save.SaveCurrentWorld(2);
        home.Life.Game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        home.Place(Category.Seat, 23, 3, 3);
        var cards = home
            .Screen.contentScreen.FindAll<ButtonHouseItem>()
            .Where(card => card.decorationItem.IsUnlocked());
        var (first, second) = (cards.First().Pull, cards.Last().Pull);
        var finger = new Finger { Position = home.Screen.Work!.Lookout.PointOf(new Vector2Int(5, 5)) };
        first.Begin(finger);
        if (pulls)
            second.Begin(finger);
        else
            home.Screen.contentScreen.Find<CartList>()!.Find<SignButton>()!.Click();
        first.End();
        second.End();
        home.Place(Category.Seat, 23, 4, 4);
        Assert.Equal($"{Empty} ", home.Stored);
    }

    /// <summary>
    /// Another finger may open another list while a piece is carried. A piece that is still being pulled out of the
    /// first list goes back with it, or it would hang on no finger. One that the player has put down before stays.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_list_takes_back_only_what_is_pulled_out_of_the_last(bool isPulled)
    {
        using var home = new Household(Empty);
        var game = home.Life.Game;
        game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        var card = lists.Find<ButtonCollectionItem>()!;
        var cell = home.Screen.Work!.Lookout.PointOf(new Vector2Int(5, 5));
        Pull(card.ToScene(card.Corner + card.Size / 2));
        if (!isPulled)
        {
            game.Input.PostTouch(InputState.MouseFinger, game.Canvas.ToPixels(cell), TouchPhase.Ended);
            home.Life.Wait(1);
            Pull(cell);
        }
        Assert.NotNull(home.Screen.Work.Hands.Carried);
        lists.ChangeTab(lists.currentTabIndex + 1);
        Assert.Equal(isPulled, home.Screen.Work.Hands.Carried is null);

        void Pull(Vector2 from)
        {
            game.Input.PostTouch(InputState.MouseFinger, game.Canvas.ToPixels(from), TouchPhase.Began);
            home.Life.Wait(0.3);
            game.Input.PostTouch(InputState.MouseFinger, game.Canvas.ToPixels(cell), TouchPhase.Held);
            home.Life.Wait(0.1);
        }
    }

    /// <summary>
    /// A cuckoo clock, two cells high, is placed on a wall of two rows, and a bed on any row of the floor.
    /// </summary>
    [Theory]
    [InlineData(Category.DecorativeWall, 2, 1)]
    [InlineData(Category.Decorative, 22, 5)]
    [InlineData(Category.Decorative, 22, 6)]
    public void By_keys_a_piece_lands_on_the_row_of_the_frame(Category category, int id, int row)
    {
        using var home = new Household(Empty, $"{(int)category},{id},1|");
        home.Life.Save.SaveCurrentWorld(2);
        home.Life.Game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.ChangeTab((int)category);
        Strike(Key.Tab);
        // The player's own piece is the first in its list.
        home.Life.Game.Canvas.Focus.Show(lists.FindAll<ButtonHouseItem>().First());
        home.Life.Wait(0.1);
        home.Life.Game.Input.PostKey(Key.Enter, isDown: true);
        home.Life.Wait(0.1);
        Strike(Key.Right);
        var frame = home.Screen.Work!.Frame;
        for (var steps = Math.Abs(row - frame.Cell.y); steps > 0; steps--)
            Strike(row < frame.Cell.y ? Key.Up : Key.Down);
        home.Life.Game.Input.PostKey(Key.Enter, isDown: false);
        home.Life.Wait(0.3);
        Assert.Equal(new(frame.Cell.x, row), Assert.Single(home.House.CurrentRoom.addedItems).currentPosIndex);

        void Strike(Key key)
        {
            home.Life.Game.Input.PostKey(key, isDown: true);
            home.Life.Wait(0.05);
            home.Life.Game.Input.PostKey(key, isDown: false);
            home.Life.Wait(0.1);
        }
    }

    /// <summary>
    /// A cuckoo clock stays in the hand from the first press on. It can't be placed on the floor, but on the wall, and
    /// Delete removes it.
    /// </summary>
    [Fact]
    public void By_keys_a_pressed_piece_stays_in_the_hand_until_it_fits()
    {
        const int Clock = 2;
        using var home = new Household(Empty, $"{(int)Category.DecorativeWall},{Clock},1|");
        home.Life.Game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.ChangeTab((int)Category.DecorativeWall);
        Strike(Key.Tab);
        home.Life.Game.Canvas.Focus.Show(lists.FindAll<ButtonHouseItem>().First());
        var work = home.Screen.Work!;
        Strike(Key.Enter);
        Strike(Key.Enter);
        Assert.Equal(Clock, work.Bench.NewItem?.decorationItem.id);
        Assert.Empty(home.House.CurrentRoom.addedItems);

        for (var row = work.Frame.Cell.y; row > 1; row--)
            Strike(Key.Up);
        Assert.Equal(1, work.Frame.Cell.y);
        Strike(Key.Enter);
        Assert.Equal(Clock, Assert.Single(home.House.CurrentRoom.addedItems).decorationItem.id);

        // The clock can't be turned, so another press takes it into the hand again.
        var column = work.Frame.Cell.x;
        Strike(Key.Enter);
        Strike(Key.Left);
        Strike(Key.Left);
        Strike(Key.Enter);
        Assert.Equal(column - 2, Assert.Single(home.House.CurrentRoom.addedItems).currentPosIndex.x);
        Strike(Key.Delete);
        Assert.Empty(home.House.CurrentRoom.addedItems);
        Assert.EndsWith($"{(int)Category.DecorativeWall},{Clock},1|", home.Stored);

        void Strike(Key key)
        {
            home.Life.Game.Input.PostKey(key, isDown: true);
            home.Life.Wait(0.05);
            home.Life.Game.Input.PostKey(key, isDown: false);
            home.Life.Wait(0.3);
        }
    }

    /// <summary>
    /// The options must not be in the way to the Save button, and the player must come back to the card that he had
    /// chosen.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, Key.Tab, Key.D1)]
    [InlineData(432, 900, Key.Tab, Key.D1)]
    [InlineData(1280, 720, Key.PadSelect, Key.PadNorth)]
    public void Keys_lead_from_the_room_to_the_lists_to_save_and_back(int width, int height, Key on, Key save)
    {
        using var home = new Household(Empty);
        home.Life.Game.Outside.Screen.Resize(width, height);
        home.Click("Decorate");
        var (focus, lists) = (home.Life.Game.Canvas.Focus, home.Screen.contentScreen.Find<DecorationLists>()!);
        Strike(on);
        Assert.True(focus.IsIn(lists));
        Strike(Key.Down);
        var card = focus.Current;
        Strike(on);
        Assert.Equal("Save", focus.Current?.Name);
        Strike(on);
        Assert.Null(focus.Current);
        Strike(on);
        Assert.Equal(card, focus.Current);
        Strike(Key.Escape);
        Assert.Null(focus.Current);
        Strike(save);
        Assert.Null(home.Screen.Work);

        void Strike(Key key)
        {
            home.Life.Game.Input.PostKey(key, isDown: true);
            home.Life.Wait(0.05);
            home.Life.Game.Input.PostKey(key, isDown: false);
            home.Life.Wait(0.3);
        }
    }

    /// <summary>The key once led from the end of the upper row to the player's gems.</summary>
    [Fact]
    public void Direction_keys_go_through_both_rows_of_tabs()
    {
        using var home = new Household(Empty);
        home.Life.Game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        var (focus, tabs) = (
            home.Life.Game.Canvas.Focus,
            home.Screen.contentScreen.Find<DecorationLists>()!.Find<Grid>()!
        );
        focus.Show(tabs);
        for (var i = 0; i < tabs.Children.Count; i++, focus.Move(Vector2.UnitX))
            Assert.Same(tabs.Children[i], focus.Current);
        focus.Show((Widget)tabs.Children[1]);
        focus.Move(-Vector2.UnitY);
        Assert.Same(tabs.Children[5], focus.Current);
        focus.Move(-Vector2.UnitX);
        focus.Move(-Vector2.UnitX);
        Assert.Same(tabs.Children[3], focus.Current);
    }

    /// <summary>The hero leaves by the front door without saving. The second time the player changes nothing.</summary>
    [Fact]
    public void A_change_counts_for_his_quest_whichever_way_he_ends_it()
    {
        using var home = new Household("0-0|1;1;0,1,2,3,3/&");
        Assert.Equal((true, false), (IsDone(moves: true), IsDone(moves: false)));

        bool IsDone(bool moves)
        {
            home.Life.Save.CurrentQuests = "0,0,0|4,0,0|6,0,0";
            home.Life.Save.TimeStartedQuest = home.Life.Game.Outside.Clock.Now.ToDateText();
            DailyQuestManager.Instance.LoadSave(home.Life.Save);
            home.Click("Decorate");
            if (moves)
                home.Move(2, 3, 4, 6);
            home.Screen.contentScreen.Find<Switch>()!.Click();
            home.Life.Places.ExitBuilding();
            home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay);
            home.ComeIn();
            return DailyQuestManager.Instance.currentQuests[0].completed;
        }
    }

    [Fact]
    public void A_tap_may_slip_a_little()
    {
        using var home = new Household("0-0|1;1;0,1,5,5,3/&");
        home.Click("Decorate");
        var hands = home.Screen.Work!.Hands;
        var chair = home.Screen.Work.Lookout.PointOf(new Vector2Int(5, 5));
        hands.Press(chair);
        hands.MoveTo(chair + new Vector2(14, 0));
        hands.Release();
        Assert.Equal("0-0|1;1;0,1,5,5,0/& ", home.Stored);
    }

    /// <summary>The first colour is taken into the hand, and the other colours lie below.</summary>
    [Fact]
    public void A_piece_of_several_colours_is_pulled_into_the_room_like_any_other()
    {
        using var home = new Household(Empty, "");
        var game = home.Life.Game;
        game.Outside.Screen.Resize(1280, 720);
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        var card = lists.FindAll<ButtonCollectionItem>().First();
        var from = game.Canvas.ToPixels(card.ToScene(card.Corner + card.Size / 2));
        var to = game.Canvas.ToPixels(home.Screen.Work!.Lookout.PointOf(new Vector2Int(4, 6)));
        game.Input.PostTouch(1, from, TouchPhase.Began);
        for (var part = 0.1f; part <= 1; part += 0.1f)
        {
            game.Input.PostTouch(1, Vector2.Lerp(from, to, part), TouchPhase.Held);
            home.Life.Wait(0.05);
        }
        game.Input.PostTouch(1, to, TouchPhase.Ended);
        home.Life.Wait(0.3);
        Assert.Same(card.Items[0], Assert.Single(home.House.CurrentRoom.addedItems).decorationItem);
        Assert.True(card.IsChosen);
    }

    /// <summary>
    /// The player owns a sofa, but has to pay for another colour. With the pointer, a tap on the next cell places
    /// another sofa.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_colour_is_for_the_piece_that_he_has_just_put_down(bool isByKeys)
    {
        using var home = new Household(Empty, "0,11,1|");
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.FindAll<ButtonCollectionItem>().First(static card => card.Items[0].id == 11).Click();
        home.Place(Category.Seat, 11, 4, 6);
        home.Tap(4, 6);
        var place = Assert.Single(home.House.CurrentRoom.addedItems).Footprint;
        if (isByKeys)
        {
            home.Life.Game.Input.PostKey(Key.Tab, isDown: true);
            home.Life.Game.Input.PostKey(Key.Tab, isDown: false);
            home.Life.Wait(0.1);
        }

        Press(12);
        var sofa = Assert.Single(home.House.CurrentRoom.addedItems);
        Assert.Equal(place with { Item = sofa.decorationItem }, sofa.Footprint);
        Assert.Equal((12, true), (sofa.decorationItem.id, sofa.IsUnpaid));
        Assert.EndsWith("& 0,11,1|", home.Stored, StringComparison.Ordinal);
        Press(11);
        Assert.Equal(11, Assert.Single(home.House.CurrentRoom.addedItems).decorationItem.id);
        Assert.False(home.Screen.CartHaveItems);
        home.Tap(8, 9);
        Assert.Equal(isByKeys ? 1 : 2, home.House.CurrentRoom.addedItems.Count);

        void Press(int colour)
        {
            lists.FindAll<ButtonHouseItem>().First(card => card.decorationItem.id == colour).Click();
            home.Life.Wait(0.3);
        }
    }

    [Fact]
    public void Of_several_pieces_won_at_once_all_are_his()
    {
        using var home = new Household();
        (new DecorationPrize(Category.Seat, 41) { Count = 3 }).Own();
        Assert.EndsWith(",41,3|", home.Life.Save.HouseInventory, StringComparison.Ordinal);
    }

    /// <summary>
    /// The player tries another colour twice and moves the piece in between. His own piece must come back where the
    /// other one stood.
    /// </summary>
    [Fact]
    public void Whoever_tries_another_colour_and_pays_nothing_keeps_his_own()
    {
        using var home = new Household("0-0|1;1;0,11,4,6,3/&");
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.FindAll<ButtonCollectionItem>().First(static card => card.Items.Any(static one => one.id == 11)).Click();
        home.Move(4, 6, 5, 6);
        var before = home.Stored;
        foreach (var colour in (int[])[12, 13])
        {
            lists.FindAll<ButtonHouseItem>().First(card => card.decorationItem.id == colour).Click();
            home.Life.Wait(0.3);
            Assert.Equal(colour, Assert.Single(home.House.CurrentRoom.addedItems).decorationItem.id);
        }
        home.Click("Close");
        home.Answer(yes: true);
        Assert.Equal(before, home.Stored);
    }

    [Fact]
    public void What_fits_nowhere_when_turned_turns_back_before_anything_else()
    {
        // A chair stands in the way of the table when it is turned.
        using var home = new Household("0-0|1;1;1,1,1,5,1/0,1,1,6,3/0,1,5,5,3/&");
        home.Click("Decorate");
        home.Tap(1, 5);
        var table = home.House.CurrentRoom.addedItems.Find(piece => piece.decorationItem.category == Category.Table);
        Assert.Null(table);
        home.Tap(5, 5);
        table = home.House.CurrentRoom.addedItems.Find(piece => piece.decorationItem.category == Category.Table);
        Assert.Equal((new Vector2Int(1, 5), Direction.Right), (table!.currentPosIndex, table.currentRotation));
        Assert.Contains("1,1,1,5,1/", home.Stored, StringComparison.Ordinal);
    }

    /// <summary>
    /// One finger holds a piece, or has turned it where it doesn't fit, while another finger presses a button.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_in_the_hand_is_paid_and_kept_like_all_else(bool isTurned)
    {
        using var home = new Household("0-0|1;1;0,1,1,6,3/0,1,5,5,3/&", "6,2,1|");
        home.Life.Save.Coins = 500;
        home.Click("Decorate");
        home.Place(Category.Table, 1, 1, 5);
        var work = home.Screen.Work!;
        if (isTurned)
            home.Tap(1, 5);
        else
        {
            // The player's own chair is in the hand while the floor changes.
            Lift(5, 5);
            work.Cart.ChangeDecoration(HouseEditorManager.Instance.GetItemById(Category.Floor, 2)!);
            Assert.Contains("0,1,5,5,3/", home.Stored, StringComparison.Ordinal);
            work.Hands.Cancel();
            Lift(1, 5);
        }
        home.Click("BuyAll");
        home.Answer(yes: true);
        Assert.Equal(400, home.Life.Save.Coins);
        Assert.Contains("1,1,1,5,1/", home.Stored, StringComparison.Ordinal);
        Assert.Contains("0,1,5,5,3/", home.Stored, StringComparison.Ordinal);

        void Lift(int x, int row)
        {
            work.Hands.Press(work.Lookout.PointOf(new Vector2Int(x, row)));
            home.Life.Wait(0.3);
        }
    }

    /// <summary>The hero stays on his cell when the seat is removed, and no piece can be placed on him.</summary>
    [Fact]
    public void He_gets_up_when_his_chair_is_taken_away()
    {
        using var home = new Household("0-0|1;1;0,23,4,8,3/&");
        home.Life.StandOn(new(5, 8));
        home.Go(Direction.Left);
        Assert.True(home.Life.Hero.body.LocalPosition.Y > 0);
        home.Click("Decorate");
        home.Move(4, 8, 6, 6);
        Assert.Equal(0, home.Life.Hero.body.LocalPosition.Y);
        home.Move(6, 6, 4, 8);
        Assert.Contains("0,23,6,6,3/", home.Stored, StringComparison.Ordinal);
    }

    [Fact]
    public void Trying_it_out_he_stays_until_all_is_done()
    {
        using var home = new Household("1-1|1;1;&1;1;&");
        home.Life.Save.Coins = 1000;
        home.Click("Decorate");
        home.Place(Category.Seat, 23, 3, 3);
        home.Screen.contentScreen.Find<Switch>()!.Click();
        home.Life.Wait(0.5);
        home.Life.StandOn(new(9, 5));
        home.Go(Direction.Right);
        Assert.Equal(home.House.rooms[0], home.Life.Places.currentLocation);
        ScreenPopup.Instance.ButtonOk();
        home.Life.Wait(1);
        Assert.False(home.Screen.testingHouse);
    }

    [Fact]
    public void One_more_room_costs_once_and_shuts_nothing_in()
    {
        using var home = new Household("0-0|1;1;0,1,9,5,3/&");
        home.Life.Save.Coins = 500;
        home.Click("Enlarge");
        var buy = ScreenUpgradeHouse.Instance.contentScreen.Find<MainButton>()!;
        buy.Click();
        buy.Click();
        home.Life.Wait(1);
        ScreenPopup.Instance.ButtonOk();
        home.Life.WaitUntil(() => home.Life.Places.IsOnTheWay);
        home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay);

        Assert.Equal(300, home.Life.Save.Coins);
        Assert.Equal("1-1|1;1;&1;1;& 6,1,1|7,1,1|0,1,1|", home.Stored);
        Assert.Equal(2, home.House.rooms.Length);
    }

    [Fact]
    public void A_placed_trophy_counts_and_is_not_locked()
    {
        using var home = new Household("0-0|1;1;5,1,3,3,3/&");
        HouseEditorManager.Instance.AddTrophy(1);
        HouseEditorManager.Instance.AddTrophy(2);
        HouseEditorManager.Instance.AddTrophy(2);
        Assert.Equal("0-0|1;1;5,1,3,3,3/& 5,2,1|", home.Stored);

        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.ChangeTab((int)Category.Trophy);
        lists.FindAll<ButtonCollectionItem>().First(static card => card.Items.Any(static item => item.id == 1)).Click();
        var shown = lists.FindAll<ButtonHouseItem>().ToDictionary(card => card.decorationItem.id, card => card.Current);
        Assert.Equal((Card.State.Owned, Card.State.Held, Card.State.Locked), (shown[1], shown[2], shown[3]));
    }

    /// <summary>A single piece has been seen with its list, one of several colours only when they unfold.</summary>
    [Fact]
    public void News_are_news_until_he_has_seen_them()
    {
        using var home = new Household(Empty);
        var editor = HouseEditorManager.Instance;
        editor.Give(Category.Decorative, 66);
        editor.Give(Category.Decorative, 22);
        home.Click("Decorate");
        var lists = home.Screen.contentScreen.Find<DecorationLists>()!;
        lists.ChangeTab((int)Category.Decorative);
        Assert.Equal(66, Assert.Single(editor.newDecorationIds).Id);
        lists.FindAll<ButtonCollectionItem>().First(card => card.IsNews).Click();
        Assert.Empty(editor.newDecorationIds);
    }
}
