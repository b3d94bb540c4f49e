using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Online;
using Velmora.Packer;
using Velmora.Start;
using Velmora.Tools.Maps;

namespace Velmora.Tools.Sheets;

/// <summary>Draws all pictures as the game shows them on a few large sheets, to judge how they look together.</summary>
sealed class SheetsCommand : ICommand
{
    const int Width = 1000;
    const int MapsWidth = 3300;

    static readonly Palette palette = Palette.Read(Path.Combine(ContentFolder.Of("art"), "palette.gpl"));

    public string Usage => "sheets [FOLDER]   shows heroes, clothes, inhabitants, furniture and maps: artifacts/sheets";

    public int Run(string[] words)
    {
        var folder = words.FirstOrDefault() ?? Path.Combine(ContentFolder.Of("art"), "../../artifacts/sheets");
        Directory.CreateDirectory(folder);

        // The sheets show whatever stands on the maps, so nobody has to keep a list.
        var subjectsOnMaps = new HashSet<string>();
        var places = MapFolder
            .Read([])
            .Select(map => new Figure(map.Name, MapPictures.Draw(map, NoteSubjects)))
            .ToList();

        var homes = Rival
            .All.Where(owner => owner.House != "")
            .Select(owner => new Figure(owner.Name, Homes.Draw(owner)))
            .ToList();

        using var game = GameScene.Create(new Outside());
        Draw("cast", Width, 2, new Cast(game).AddTo);
        Draw("wardrobe", Width, 2, new Wardrobe(game).AddTo);
        Draw("inhabitants", Width, 2, new Inhabitants(game, subjectsOnMaps).AddTo);
        Draw("house", Width, 2, new Furnishings(game).AddTo);
        Draw("homes", Homes.Width, 1, board => board.Add("Homes", homes));
        Draw("maps", MapsWidth, 1, board => board.Add("Maps", places));

        var strays = Directory.GetFiles(ContentFolder.Of("art"), "*.png").Sum(CountStrayPixels);
        Console.WriteLine($"pixels outside the palette: {strays}");
        return strays == 0 ? 0 : 1;

        void NoteSubjects(Game place) =>
            subjectsOnMaps.UnionWith(
                place.Root.FindAllBelow<Sprite>().Select(sprite => sprite.Picture?.Name.Split('/')[0] ?? "shadow")
            );

        void Draw(string name, int width, int zoom, Action<Board> fill)
        {
            var board = new Board(game, width, zoom);
            fill(board);
            var file = Path.GetFullPath(Path.Combine(folder, $"{name}.png"));
            board.Draw().Save(file);
            Console.WriteLine(file);
        }
    }

    static int CountStrayPixels(string file)
    {
        var sheet = Pixels.Read(file);
        return sheet.Count(sheet.Colors().Where(color => !palette.Has(Palette.Hex(color))).ToHashSet());
    }
}
