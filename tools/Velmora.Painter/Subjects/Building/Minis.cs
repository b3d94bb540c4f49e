/*
 * Cuts one long text drawing into 8-by-8 pictures and registers them in the album under "minis/".
 * AddTo walks the text strip by strip: a line of names, then eight rows of pixels in which the
 * pictures stand side by side. Draw later turns a picture's eight rows into an image, looking
 * characters up in the shared ink table. Pieces that differ only in direction are drawn once, and
 * AddTurned derives the others from the picture registered before them. The position of a name in
 * its line is all that ties it to its picture, so names and columns must be changed together.
 */
namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// Small pictures, eight pixels large, of everything that a player can put into a stage; the stage's preview consists
/// of them. Each has the name of the sheet that shows the thing in play.
/// </summary>
sealed class Minis : ISubjects
{
    /// <summary>
    /// Serves both as a picture's side in pixels and as the number of rows under a line of names,
    /// so changing it means redrawing the whole text.
    /// </summary>
    const int Size = 8;

    /// <summary>
    /// Maps a character of the drawings to a ramp and a step on it. Case matters: 'X' is the Line
    /// step of Wood and 'x' its Shade. The drawings also use characters without an entry here, such
    /// as G, Y and K, so this table alone doesn't explain a drawing.
    /// </summary>
    static readonly Inks inks = new()
    {
        ['Z'] = (Sky, Line),
        ['z'] = (Sky, Shade),
        ['e'] = (Leaf, Shade),
        ['f'] = (Leaf, Base),
        ['F'] = (Leaf, Light),
        ['w'] = (Violet, Line),
        ['q'] = (Violet, Shade),
        ['t'] = (Violet, Shine),
        ['D'] = (Steel, Base),
        ['0'] = (Stone, Line),
        ['1'] = (Stone, Shade),
        ['2'] = (Stone, Base),
        ['3'] = (Stone, Light),
        ['4'] = (Water, Line),
        ['5'] = (Water, Base),
        ['6'] = (Water, Light),
        ['E'] = (Ember, Line),
        ['8'] = (Ember, Shade),
        ['a'] = (Pine, Line),
        ['A'] = (Pine, Shade),
        ['j'] = (Pine, Base),
        ['J'] = (Pine, Light),
        ['X'] = (Wood, Line),
        ['x'] = (Wood, Shade),
        ['h'] = (Wood, Base),
        ['H'] = (Wood, Light),
        ['L'] = (Cream, Line),
    };

    /// <summary>Lines of names, each followed by the pictures of these names side by side.</summary>
    const string Drawn = """
        start blue_slime red_slime mole sleepy_mushroom seed_shooter toy_hopper toy_robot toy_car nesting_doll toy_shooter
        ..GGGG.. ........ .B....B. ........ ........ .G.GG.G. .ll..ll. ...nn... ........ ...RR... .KK..KK.
        GGGYYGGG ...ZZ... BB....BB ........ ..wwww.. GYYyyyyG lWllllWl .nnnnnn. .BBBBB.. ..ZUuZ.. KkkKKkkK
        GYGYYGYG ..ZUUZ.. .BBRRBB. ..XXXX.. .wVVvvw. GYyccyyG lFFffffl nssDDDdn BUURRBB. .ZYCCyZ. oWkkkkWo
        GYGGGGYG .ZUuuuZ. .BRbbbB. .XhxxxX. wVvtVvvw GycKKcyG lFfffffl nYKDDYKn BRbbbbbB .ZCKKCZ. oKkkkkKo
        GGYYYYGG ZUuuuuuZ BRbbbbbB XKxxKxxX wvvvvtvw GyccccyG lKKKKffl nDDDDDdn BRbWbbbB ZUuCCuzZ .KkCCkK.
        .GYYYYG. ZKuuKuuZ BKbbKbbB XhxxxxxX wwwwwwww GyyyyggG .lfffel. nDddddDn BbbbbbrB GyyyyyyG .KCCCCK.
        .GYYYYG. ZzuuuuzZ BrbbbbrB hhhhhhhh .wccccw. .G.ff.G. ..DDDb.. .nddddn. BKKBBKKB ZuuRbuzZ GCCCCCCG
        ..GGGG.. .ZZZZZZ. .BBBBBB. .hhhhhh. ..wwww.. ..ffff.. .DDDDDD. .oo..oo. .BB..BB. .ZZZZZZ. .GGGGGG.
        toy_shooter_2 wig_slime ballerina singer vinyl_shooter hider bomb_note stone toy_stone loudspeaker sliding_stone
        ..ZZZ... ..LLLL.. ..Y..... .ll..ll. .G...... ........ ....444. ........ XXXXXXXX GnnnnnnG ........
        .ZUUuZE. .LCCCCL. .LCCL... lWllllWl GyG..... ..LLL... ....4664 .000000. XHHHHHHX nssssssn ..BBBB..
        ZUWKuooE LCCCCCCL .LCoLL.. lFfffffl rGyG.GG. .LCCCLqq ....4.44 03333320 XHhhhhhX nDDnnDDn ..B..B..
        ZUuuuooE LpLLLLpL ..LCCL.. lKbbbKfl BrGyGGyG LCCCLqVq .4444... 03222210 XhhYyhhX nDnyynDn .ZUUuuZ.
        .ZuCCZE. LpKLLKpL ..LCCCL. lfffffel .GyyyyG. LCCCCCqL 466554.. 032YY210 XhhyghhX nDnyynDn ZUuuuuzZ
        ZuCCCuZ. LppCCppL uuUUUUuu .vVVVv.. XXXXXXXX LCcCCcCL 46K5K4.. 02222110 XhhhhhhX nDDnnDdn nSssDDdn
        LCCCCCCL LLppppLL .uuuuuu. vvVVVvv. XhKhhKhX LCLLLLCL 455554.. 01111110 XxxxxxxX nddddddn nsDDDddn
        .LLLLLL. .LLLLLL. ...p.... .lf..fl. XXXXXXXX .L....L. .4444... .000000. XXXXXXXX GnnnnnnG .nnnnnn.
        pressure_floor toy_pressure_floor note_plate pusher_floor_up berry_bush pot rock stump forest_tree card_house toy_drum
        ........ ........ ........ KKKKKKKK ........ ........ ........ ........ ..llll.. ...LLB.. .GGGGGG.
        .000000. .nnnnnn. nnnnnnnn KkkUUkkK ..llll.. ..EEEE.. ........ ..XXXX.. .lFFffl. ..LCCbB. GCCChCCG
        03333330 nuuuuuun nsssbbsn KkUuuUkK .lFFffl. ..EOOE.. ..0000.. .XHHHHX. lFFfFffl ..LCCbB. GGCCCCGG
        033rr330 nuubbuun nsssbsbn KUukkuUK lFfffFfl .EOoooE. .033220. XHHhhHHX lFffffel LLLLLLLL ZuGGGGuZ
        03rrrr30 nubbbbun nsssbssn KkkUUkkK lFffrffl EOoooo8E 03322210 XXHHHHXX lfffeeel LCbBLCbB ZWuWWuWZ
        033rr330 nuubbuun nsbbbssn KkUuuUkK lfrfffel Eoooo88E 02222110 XhXXXXxX .llllll. LCbBLCbB ZuWuuWuZ
        03333330 nzzzzzzn nsbbsssn KUukkuUK lefffeel .E8o88E. 01111110 XhhhxxxX ..XhxX.. LCCbLCCb GyyyyggG
        .000000. .nnnnnn. nnnnnnnn KKKKKKKK .llllll. ..EEEE.. .000000. XXX..XXX ..XXXX.. LLL.LLL. .GGGGGG.
        toy_ball toy_tree crayon_lamp music_bush music_tree iron_pole cart rails-left-right rails-right-down rails-right floor_spike
        ........ ...GG... ...Yy... ........ ..wwww.. ...nn... ........ ........ ........ ........ ..W..W..
        ..BBBB.. ..GYyG.. ...yo... ..aaaa.. .wVVvvw. ...nsn.. BBBBBBB. ........ ........ .nn..... .0D00D0.
        .BRCCbB. ..lFfl.. ..ZUuZ.. .aYYYYa. wVVvVvqw ...nDn.. BRbbbbbB DDDDDDDD ...DDDDD .nDDDDDD 03D22D20
        BRbCCbbB .lFffel. ..LCcL.. aYJjjYja wVvvvvqw ...nDn.. BbYbbYbB .h..h..h ..D.h..h .nnh..h. 02W22W20
        BRCCCCrB .llffll. ..LCcL.. ayjjjyja wvvvqqqw ...nDn.. BrrrrrrB .h..h..h ..Dh...h .nnh..h. 02D22D20
        BbbCCbrB lFfffeel ..ZUuZ.. bbjjbbAa ywwwwwwy ...nDn.. BBBBBBBB DDDDDDDD ..D...DD .nDDDDDD 02D22D20
        .BbCcrB. llllllll .XhhhhX. ajjjAAAa ..XhxX.. ..nDDDn. BDDBBDDB ........ ..Dhh.D. .nn..... 01111110
        ..BBBB.. ..XhhX.. ..XXXX.. .aaaaaa. ..XXXX.. ..nnnnn. .BB..BB. ........ ..D...D. ........ .000000.
        arrow_trap
        .000000.
        03333320
        03222220
        0322Eo20
        0322KKK0
        0222KKK0
        01111110
        .000000.
        """;

    public void AddTo(Album album)
    {
        // A strip is nine lines, one of names and eight of pixels. Chunk only counts lines, so a
        // blank or missing line would shift all strips after it. The split is at '\n' alone: with
        // "\r\n" in the source, the last name of a strip would end in '\r'.
        foreach (var strip in Drawn.Split('\n').Chunk(Size + 1))
        {
            // Exactly one space may stand between names; a second one would give an empty name and
            // push the later names one picture to the right.
            var names = strip[0].Split(' ');
            // The number of pictures comes from the names, so strips may differ in width; the last
            // holds just arrow_trap.
            for (var i = 0; i < names.Length; i++)
            {
                // Eight pixels and one space make nine columns a picture: red_slime, at index 2,
                // starts at column 18 and ends at column 25.
                var left = i * (Size + 1);
                // Substring throws if a row ends before the picture does, so empty pixels on the
                // right must be written out as dots too.
                string[] rows = [.. strip[1..].Select(row => row.Substring(left, Size))];
                // The array is declared inside the loop, so each function keeps the rows of its
                // own picture.
                album.Add($"minis/{names[i]}", () => Draw(rows));
            }
        }
        // The names must follow the turns to the left: up, left, down, right. The first name has
        // to be one that is drawn in the text.
        AddTurned(album, "pusher_floor_up", "pusher_floor_left", "pusher_floor_down", "pusher_floor_right");
        // A turn to the left takes right to up and down to right, so right-down becomes right-up,
        // then left-up, then left-down.
        AddTurned(album, "rails-right-down", "rails-right-up", "rails-left-up", "rails-left-down");
        AddTurned(album, "rails-right", "rails-up", "rails-left", "rails-down");
        // One turn is enough for the straight rail, as a second would join left and right again.
        AddTurned(album, "rails-left-right", "rails-up-down");
    }

    /// <summary>Adds a picture and its turned copies, each a further quarter turn to the left.</summary>
    static void AddTurned(Album album, string name, params string[] turns)
    {
        // Works as a chain: the third name is turned from the second, not from the first, so the
        // order of the names decides what they show.
        foreach (var turned in turns)
        {
            // The function below needs its own copy, because name changes with each round. Had it
            // captured name itself, all the functions would see the last value, and the last
            // picture would be looked up in order to make itself.
            var before = name;
            album.Add($"minis/{turned}", () => album[$"minis/{before}"].QuarterTurned());
            name = turned;
        }
    }

    static Picture Draw(string[] rows)
    {
        var fig = new Figure(Size, Size);
        fig.Stamp(0, 0, rows, inks);
        return fig.Image();
    }
}
