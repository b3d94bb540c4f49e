namespace Velmora.Tools.Tests;

/// <summary>The little content of a maker's project. What isn't in it, the commands take from the game's own.</summary>
static class CommandContent
{
    const string Song = """
        key D minor
        tempo 120
        form A
        part lead harp 3.9 0.1 1
        part pad strings -21.3 0 0
        part bass strings -12.0 0 -1
        part beat drums -2.2 0

        section A
        chords  | i | V7 |
        lead    | 5 . 1' . 7 . 5 . | 4 . 2 . 1 - - - |
        pad     | 1 - - - - - - - | 5 - - - - - - - |
        bass    | 1 - - - 5, - - - | 5, - - - - - - - |
        beat    | T . T . T . T T | T . T? . T T T T |
        """;

    const string Lanes = """
        name        Two Lanes
        place       stage
        world       Forest
        set         normal
        number      12
        transition  Normal
        in          Down
        out         Right
        extras      few-keys no-banner

        [legend]
        a  E-BlueSlime hp=1 path=R4
        c  E-BlueSlime hp=1 path=L3
        r  E-RedSlime  hp=2 path=R8 delay=2

        [plan]
        ############
        ##......####
        #t.......###
        #........u##
        #.S.......O:
        #........>##
        #TTTT..TTT##
        #r........##
        #.........##
        #TT..TTTTT##
        #a.......c##
        #.........##
        #TTTT"TTTT##
        ##.......###
        ###.....####
        #####I######
        #####:######
        """;

    public static IEnumerable<(string File, string Text)> Of(string name) =>
        name switch
        {
            "sounds" or "sound-pictures" =>
            [
                ("content/scores/song_loop.txt", Song),
                ("content/sounds/playlists.txt", "Game Musics = song_loop"),
                (
                    "content/sounds/effects.txt",
                    "hop  -26  sine D5 0.09 attack 0.004\nhurt  -12  noise 1500>4200 0.08 + sine 420>130 0.1 at 0.085 db 2\n"
                ),
            ],
            "maps" =>
            [
                ("content/maps/forest-12.txt", Lanes),
                // A slime that would walk through a tree, and a stump before the door.
                ("content/maps/forest-13.txt", Faulty("13", ("path=L3", "path=L3U2"), ("......O:", ".....SO:"))),
                // Slimes that are too strong, in each other's way, and a stone too many.
                (
                    "content/maps/forest-14.txt",
                    Faulty("14", ("hp=1", "hp=30"), ("#t.......", "#to.o..x."), ("#.........##", "#r.r.r.r.r##"))
                ),
                ("content/maps/forest-08.txt", Faulty("8", ("E-RedSlime", "E-RedSlim"), ("#t", "#%"))),
                // The first stage, without the tree that its lesson needs.
                ("content/maps/forest-01.txt", Faulty("1")),
            ],
            "packages" =>
            [
                ("content/art/palette.gpl", "GIMP Palette\n  0  99  63\tMeadow line\n"),
                ("content/scores/toy_loop.txt", Song),
                ("content/packages.txt", "toy    version=1 scores=toy\nmusic  version=2 scores=music published=0123\n"),
            ],
            "photograph" => [("content/art/none.txt", "")],
            "writing" =>
            [
                ("content/maps/forest-wood.txt", Lanes),
                ("content/texts/English.txt", "// Keys\nPlay = Play\nPause = Pause\n"),
                ("content/texts/German.txt", "Pause = Pause\nPlay = Los\n"),
                (
                    "docs/stalls.md",
                    "# Stalls\n\n<!-- around: static class Stall { … } -->\n```csharp\nint Price() => …;\n```\n"
                ),
                (
                    "table/fileIN.txt",
                    "#Chairs\nDECORATIONS\t1\tReading chair\tSeat\t41\t6%\t\nCLOTHES\t1\tHat\tAccessory\t3\t2%\t\n"
                ),
                ("wrong/fileIN.txt", "SHIPS\t1\tReading chair\tSeat\t41\t6%\t\n"),
            ],
            _ => [],
        };

    static string Faulty(string number, params ReadOnlySpan<(string Right, string Wrong)> faults)
    {
        var map = Lanes.Replace("number      12", $"number      {number}");
        foreach (var (right, wrong) in faults)
            map = map.Replace(right, wrong);
        return map;
    }
}
