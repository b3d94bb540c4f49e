/*
 * Checks text layout and painting by comparing drawn pixels, measured sizes and line contents with
 * expected values. Tests mostly build a picture with Write. Those about its looks hand it to Seen
 * or Places, which render it offscreen through Draw and turn the pixels into signs or column
 * numbers. The game made in the constructor holds the language, the translations and the painted
 * sheets that the pictures depend on, so tests change the language there. xUnit makes a new
 * instance for each test, so no language or log entry carries over to the next.
 */
using System.Globalization;
using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Tests.Core;
using Velmora.Engine.Text;

namespace Velmora.Engine.Tests.Text;

public sealed class TextPictureTests : IDisposable
{
    /// <summary>
    /// Seen compares pixels with this same colour written as 2a203eff, so the two have to change
    /// together.
    /// </summary>
    static readonly Color Ink = Color.Parse("#2a203e");

    readonly List<string> log = [];
    readonly Game game;
    readonly DrawList list = new();

    public TextPictureTests() => game = new Game(new Outside { Log = log.Add });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Letters_are_drawn_as_they_were_designed_at_every_zoom()
    {
        var text = Write("Hi", Letters.Regular);

        Assert.Equal(
            """
            #..#.#
            #..#..
            #..#.#
            ####.#
            #..#.#
            #..#.#
            #..#.#
            """,
            Seen(text, 1)
        );
        // At zoom 3 only every third pixel is sampled, so equal results mean that each art pixel
        // kept its place when enlarged.
        Assert.Equal(Seen(text, 1), Seen(text, 3));
    }

    [Fact]
    public void An_outline_surrounds_the_letters_and_reaches_deeper_below()
    {
        // The letters are white because Seen reads ink as outline here. The dot is one pixel, so 3
        // by 4 signs mean one pixel of outline above and at the sides, and two below.
        var text = new TextPicture(new TextStyle(Letters.Regular, Color.White) { Outline = Ink }) { Text = "." };

        Assert.Equal(
            """
            ooo
            o#o
            ooo
            ooo
            """,
            Seen(text, 2)
        );
    }

    [Theory]
    [InlineData("English", "Größe <size=8>50%</size>", "Größe 50%")]
    [InlineData("English", "<color=yellow>+5</color> <3 <b>luck</b>", "+5 <3 <b>luck</b>")]
    [InlineData("Turkish", "bir dakika", "BİR DAKİKA")]
    [InlineData("Japanese", "コインを5枚", "コインを5枚")]
    [InlineData("Arabic", "وجدت 12 قطعة", "وجدت 12 قطعة")]
    public void Tags_and_scripts_mix_in_one_line(string language, string words, string read)
    {
        // The language decides how capitals are formed: only by Turkish rules does the i of "bir"
        // become a dotted İ.
        game.Texts.Language = Language.Find(language)!;
        var text = new TextPicture(new TextStyle(Letters.Bold, Ink) { IsCapitals = language == "Turkish" })
        {
            Text = words,
        };

        // Reads back the characters that remain once tags are taken out and capitals applied. "<3"
        // and "<b>" count as plain characters, since they are still there in the expected text.
        Assert.Equal(read, string.Concat(Enumerable.Range(0, text.CharacterCount).Select(text.CharacterAt)));
        // One line is 16 high in all five cases, even where a part of it has size 8.
        Assert.Equal(16, text.Size.Y);
        Assert.Empty(log);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<color=red></color>")]
    [InlineData("\n")]
    public void Nothing_written_still_takes_the_room_of_a_line(string words)
    {
        // A lone line break also gives a height of 16, not 32, so it opens no second line here.
        var text = Write(words, Letters.Bold);

        Assert.Equal(new Vector2(0, 16), text.Size);
        Assert.Equal("", Seen(text, 1));
    }

    [Fact]
    public void What_a_player_typed_is_never_a_tag()
    {
        var name = "<color=red>Mia";
        // The size tag around the name still works, while the tag inside the name counts as text:
        // 14 characters of name and 5 of " wins" make 19.
        var inside = Write($"<size=8>{Texts.Typed(name)}</size> wins", Letters.Regular);
        var alone = Write(name, Letters.Regular);
        alone.IsPlain = true;

        Assert.Equal("<color=red>Mia wins".Length, inside.CharacterCount);
        Assert.Equal(name.Length, alone.CharacterCount);
    }

    [Fact]
    public void Long_texts_wrap_and_shrink_into_their_room()
    {
        var text = Write("Back to the last room", Letters.Bold);
        // Measured before a width is set, so this is the size of the text on a single line.
        var whole = text.Size;

        text.MaxWidth = 110;
        Assert.Equal(whole.Y * 2, text.Size.Y);
        Assert.InRange(text.Size.X, 1, 110);

        // The width is still 110, which took two lines before. With one line allowed, the text has
        // to get smaller instead of wrapping.
        text.MaxLines = 1;
        Assert.Equal(10, text.Size.Y); // small letters
        text.MaxWidth = 50;
        Assert.InRange(text.Size.X, 1, 50); // drawn smaller still
        Assert.InRange(text.Size.Y, 1, 9);
    }

    [Theory]
    [InlineData("Japanese", "毎日新しいクエストが3つ", 80, "毎日新しい|クエストが3つ")]
    [InlineData("Japanese", "データをご確認ください", 90, "データを|ご確認ください")]
    [InlineData("Korean", "우리 집을 아늑하게 꾸며요", 70, "우리 집을 |아늑하게 꾸며요")]
    [InlineData("French", "Termine le monde « Jouets » !", 110, "Termine le monde |«\u00a0Jouets\u00a0»\u00a0!")]
    [InlineData("Korean", "아늑하게", 25, "아늑|하게")]
    public void A_line_breaks_within_a_word_only_if_it_must(string language, string words, float width, string lines)
    {
        // The rules for breaking lines depend on the language, so it is set before the text is
        // laid out. The space at a break stays at the end of the upper line, as in "우리 집을 |", and
        // the French quotation moves down as a whole because its inner spaces become non-breaking.
        game.Texts.Language = Language.Find(language)!;
        var text = Write(words, Letters.Regular);
        text.MaxWidth = width;

        Assert.Equal(lines, string.Join('|', Enumerable.Range(0, text.LineCount).Select(text.LineAt)));
    }

    [Fact]
    public void A_text_appears_letter_by_letter_from_where_it_is_read()
    {
        var text = Write("ab\nc", Letters.Regular);
        var size = text.Size;

        text.ShownCharacters = 0;
        Assert.Equal("", Seen(text, 2));
        text.ShownCharacters = 1;
        // Seen cuts off empty borders, so this compares the shape of the letter and not its
        // position.
        Assert.Equal(Seen(Write("a", Letters.Regular), 2), Seen(text, 2));
        // Hidden characters keep their room, so the layout doesn't jump while a text appears.
        Assert.Equal(size, text.Size);

        // Arabic begins at the right.
        game.Texts.Language = Language.Find("Arabic")!;
        text.Text = "12 مرحبا";
        // Shows everything again, because the limit of one character from above would otherwise
        // still apply to the new text.
        text.ShownCharacters = int.MaxValue;
        var whole = Places(text);
        text.ShownCharacters = 2;
        var start = Places(text);
        // Two characters reach the same right edge as the whole text, while their left edge lies
        // at least 10 pixels further in. Had they appeared from the left, the right edges would
        // differ.
        Assert.Equal(whole.Right, start.Right);
        Assert.InRange(start.Left, whole.Left + 10, whole.Right);
    }

    [Fact]
    public void Every_text_follows_the_language_at_once()
    {
        game.Texts.Add("English", "Play = Play\nLeft = {0} left");
        game.Texts.Add("German", "Play = Los\nLeft = Noch {0}");
        var byKey = new TextPicture(new TextStyle(Letters.Bold, Ink));
        byKey.ShowKey("Play");
        var filled = new TextPicture(new TextStyle(Letters.Bold, Ink));
        // Takes a function instead of a finished string, so that the words can be formed again
        // when the language changes.
        filled.Show(() => game.Texts.Format("Left", 3));
        Assert.Equal(("Play", "3 left"), (byKey.Text, filled.Text));

        game.Texts.Language = Language.Find("German")!;

        Assert.Equal(("Los", "Noch 3"), (byKey.Text, filled.Text));
        // A key without a translation comes back as its own text.
        Assert.Equal("Nowhere", game.Texts["Nowhere"]);
    }

    /// <summary>
    /// "zh-HK" names no script, yet has to lead to the traditional one. Null stands for a culture
    /// whose language the game doesn't have.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", "Portuguese")]
    [InlineData("zh-Hans-SG", "ChineseSimplified")]
    [InlineData("zh-HK", "ChineseTraditional")]
    [InlineData("nl-NL", null)]
    public void Game_speaks_the_device_s_language_if_it_can(string culture, string? language) =>
        Assert.Equal(language, Language.Of(CultureInfo.GetCultureInfo(culture))?.Name);

    [Fact]
    public void Unchanged_texts_are_painted_once_and_make_no_garbage()
    {
        // Twenty pictures with ten different texts, each of them used twice.
        var texts = Enumerable.Range(0, 20).Select(i => Write($"Row {i % 10}", Letters.Bold)).ToList();
        var clock = new Digits(new TextStyle(Letters.Small, Ink));
        for (var frame = 0; frame < 100; frame++)
            DrawAll(frame);
        var painted = game.Texts.Sheets.PaintedCount;
        Assert.Equal(10 + 11, painted); // equal texts share a picture; ten digits and a colon

        // The first hundred frames have painted everything, and these repeat the same texts, with
        // the clock again running from 0:00 to 1:39. Whatever is allocated now would be allocated
        // in each frame.
        Assert.Equal(
            0,
            Garbage.Of(() =>
            {
                for (var frame = 0; frame < 100; frame++)
                    DrawAll(frame);
            })
        );
        Assert.Equal(painted, game.Texts.Sheets.PaintedCount);

        void DrawAll(int frame)
        {
            list.Begin(list.View);
            foreach (var text in texts)
                text.Draw(list, Matrix3x2.Identity, 0, Look.Plain);
            // The time is written into memory on the stack, because a string for each frame would
            // count as garbage. Eight characters are enough for the longest text, "1:39".
            Span<char> buffer = stackalloc char[8];
            buffer.TryWrite($"{frame / 60}:{frame % 60:00}", out var length);
            clock.Draw(list, buffer[..length], Matrix3x2.Identity, 0, Look.Plain);
        }
    }

    [Fact]
    public void A_text_that_changes_for_hours_needs_no_more_room()
    {
        var lasting = Write("Energy", Letters.Bold);
        var changing = Write("", Letters.Bold);
        for (var second = 0; second < 4000; second++)
        {
            // Each second gives a new text, so each has to be painted anew: 3661 becomes "1:01:01
            // to go, then all begins anew".
            changing.Text = $"{second / 3600}:{second / 60 % 60:00}:{second % 60:00} to go, then all begins anew";
            lasting.Draw(list, Matrix3x2.Identity, 0, Look.Plain);
            changing.Draw(list, Matrix3x2.Identity, 0, Look.Plain);
            game.Advance(0.25);
            list.Begin(list.View);
        }

        // Thousands of outdated texts have left their room to newer ones. The lasting text was
        // drawn in each round, so its picture must have survived that.
        Assert.Equal(1, game.Texts.Sheets.SheetCount);
        Assert.Contains("#", Seen(lasting, 1));
    }

    static TextPicture Write(string words, Letters letters) => new(new TextStyle(letters, Ink)) { Text = words };

    /// <summary>
    /// The drawn pixels: letters, o for an outline in the colour of ink. One character for each art pixel.
    /// </summary>
    static string Seen(TextPicture text, int zoom)
    {
        var isOutlined = text.Style.Outline is not null;
        var shot = Offscreen.Draw(100 * zoom, 40 * zoom, frame => Draw(frame, text, zoom));
        var rows = Enumerable
            .Range(0, 40)
            .Select(y => string.Concat(Enumerable.Range(0, 100).Select(x => SignOf(shot[x * zoom, y * zoom]))))
            .ToList();
        // Drops empty rows wherever they are, also between two lines of text, whereas columns are
        // cut only at the sides.
        var filled = rows.Where(row => row.Trim('.') != "").ToList();
        if (filled.Count == 0)
            return "";
        // The smallest left margin and the furthest right end of all rows give one common cut, so
        // the rows stay aligned: "..#." and ".##." become ".#" and "##".
        var left = filled.Min(row => row.Length - row.TrimStart('.').Length);
        var right = filled.Max(row => row.TrimEnd('.').Length);
        return string.Join('\n', filled.Select(row => row[left..right]));

        char SignOf(string pixel) =>
            pixel == "ebdcc1ff" ? '.'
            : pixel == "2a203eff" && isOutlined ? 'o'
            : '#';
    }

    static void Draw(Frame frame, TextPicture text, int zoom)
    {
        // Seen and Places take exactly this colour for empty, so it has to stay the same in all
        // three.
        frame.Background = Color.Parse("#ebdcc1");
        frame.SetCanvas(zoom);
        // Five art pixels of distance keep an outline from being cut off at the edge.
        var corner = frame.Interface.View.Least + new Vector2(5, 5);
        text.Draw(frame.Interface, Matrix3x2.CreateTranslation(corner), 0, Look.Plain);
    }

    /// <summary>
    /// Gives the first and the last column with a drawn pixel, both inclusive. At least one pixel
    /// must be drawn, or the access to the empty list throws.
    /// </summary>
    static (int Left, int Right) Places(TextPicture text)
    {
        var shot = Offscreen.Draw(100, 40, frame => Draw(frame, text, 1));
        var filled = Enumerable
            .Range(0, 100)
            .Where(x => Enumerable.Range(0, 40).Any(y => shot[x, y] != "ebdcc1ff"))
            .ToList();
        return (filled[0], filled[^1]);
    }
}
