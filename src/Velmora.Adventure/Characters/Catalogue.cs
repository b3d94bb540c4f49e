/*
 * Turns the text rows of the catalogue files into PlayerEquipment and PlayerAvatar objects.
 * Equipment and Heroes pass the lines to a CatalogueFile, which gets Piece or Hero as the function
 * that builds one object from a row. Both of these let ColorsOf check the icon and find the colour
 * swaps, and a FormatException on the way turns the row down. The field effects has to stay above
 * rowWords, because static fields are set in the order of the text and rowWords reads it.
 */
using Category = Velmora.Characters.PlayerEquipment.Category;
using Effect = Velmora.Characters.PlayerEquipment.AccessoryType;

namespace Velmora.Characters;

/// <summary>
/// Everything that players can wear, ride and be, as <c>content/catalogues</c> lists it. A row with a mistake is left
/// out and reported, with its file, its line and a remedy.
/// </summary>
public sealed class Catalogue(PictureBook pictures, Action<string> tell)
{
    /// <summary>
    /// Stands apart from Files because heroes have no Category that could be its key.
    /// </summary>
    public const string HeroesFile = "heroes";

    /// <summary>The highest speed of a mount. Above it, the shortest tap would be two steps.</summary>
    const float FastestMount = 1.8f;

    /// <summary>The names of the catalogue's files.</summary>
    public static readonly IReadOnlyDictionary<Category, string> Files = new Dictionary<Category, string>
    {
        [Category.Shirt] = "shirts",
        [Category.Pants] = "pants",
        [Category.Shoes] = "shoes",
        [Category.Accessory] = "accessories",
        [Category.Mount] = "mounts",
    };

    /// <summary>
    /// The effects of accessories. The first effect in this list that an accessory has is its main one.
    /// </summary>
    static readonly (string Word, Effect Effect)[] effects =
    [
        ("hearts", Effect.Health),
        ("magnet", Effect.Magnet),
        ("critical", Effect.Critical),
        ("evasion", Effect.Evasion),
        ("luck", Effect.Luck),
    ];

    /// <summary>The words that a row may have.</summary>
    static readonly string[] rowWords =
    [
        "coins",
        "gems",
        "unsold",
        "lock",
        "color",
        "family",
        "speed",
        .. effects.Select(effect => effect.Word),
    ];

    /// <summary>
    /// Starts from the program's own folder, so the working directory doesn't matter.
    /// </summary>
    static readonly string content = Path.Combine(AppContext.BaseDirectory, "content");

    public List<PlayerEquipment> Equipment(Category category) =>
        Equipment(category, CatalogueFile.LinesOf(content, Files[category]));

    public List<PlayerAvatar> Heroes() => Heroes(CatalogueFile.LinesOf(content, HeroesFile));

    /// <summary>
    /// Takes the lines from the caller, so no file is read here. The number given to Piece becomes
    /// the id, and EquipmentTexts builds keys such as "AccessoryName12" from it, so a piece whose
    /// number changes gets another name.
    /// </summary>
    public List<PlayerEquipment> Equipment(Category category, IEnumerable<string> lines) =>
        FileOf(Files[category]).Read(lines, (row, number) => Piece(category, row, number));

    public List<PlayerAvatar> Heroes(IEnumerable<string> lines) => FileOf(HeroesFile).Read(lines, Hero);

    /// <summary>
    /// One list of words serves heroes and all categories, so a word that is new for one file has
    /// to be added to rowWords.
    /// </summary>
    CatalogueFile FileOf(string name) => new(name, rowWords, tell);

    PlayerEquipment Piece(Category category, CatalogueRow row, int number)
    {
        var speed = row.Words.Float("speed", 1);
        // Holds for every category, not just for mounts. 1.8 passes, while 0 and 1.9 are turned
        // down, and so is NaN, because each comparison with it is false.
        if (speed is not (> 0 and <= FastestMount))
            throw new FormatException($"speed={speed} carries nobody: it is above 0, and at most {FastestMount}.");
        var isSeen = category != Category.Accessory;
        // With the art "bow", an accessory's icon is "accessories/bow", while a shirt's would be
        // "bow/icon".
        var icon = isSeen ? $"{row.Art}/icon" : $"accessories/{row.Art}";
        var colors = ColorsOf(row, number, icon, row.Art);
        // A sword is the only accessory that is drawn on the hero, so it has a sheet of its own.
        var swordSheet = row.Art.Replace('-', '_');
        // The two numbers are cast to tiers below, so they stand for entries of these tables and
        // not for amounts.
        var (currency, coins, gems) = row.Price(Prices.coinTierEquipmentValues, Prices.gemTierEquipmentValues);
        // Null means that no stage locks the piece. The world found here is turned back into a
        // world by Worlds.At below.
        var locked = row.Lock([.. Worlds.All.Select(world => world.Name)]);
        // The order comes from effects, not from the row: "luck" and "magnet" give Magnet as the
        // main effect and Luck as the extra one, however they are written. Without any such word
        // the list is empty, and both types keep the enum's zero value.
        var does = effects.Where(effect => row.Words.Has(effect.Word)).Select(effect => effect.Effect).ToList();
        return new PlayerEquipment
        {
            id = number,
            referemceName = row.NameOf(number),
            category = category,
            lockedByStage = locked is not null,
            minimumWorld = locked is { World: var world } ? Worlds.At(world).World : default,
            minimumStage = locked?.Stage ?? 0,
            cantBuy = row.Words.Has("unsold"),
            isCollection = row.Family > 0,
            collectionId = row.Family,
            priceCurrency = currency,
            priceCoin = (Prices.CoinTierEquipment)coins,
            priceGem = (Prices.GemTierEquipment)gems,
            accessoryType = does.FirstOrDefault(),
            haveExtraAttribute = does.Count > 1,
            extraAccessoryAttribute = does.ElementAtOrDefault(1),
            health = row.Words.Number("hearts"),
            lucky = row.Words.Number("luck"),
            critical = row.Words.Number("critical"),
            evasion = row.Words.Number("evasion"),
            speed = speed,
            iconSprite = icon,
            animatorController =
                isSeen ? row.Art
                : pictures.Subjects.Contains(swordSheet) ? swordSheet
                : "",
            listColorSwap = colors,
        };
    }

    PlayerAvatar Hero(CatalogueRow row, int number)
    {
        var icon = $"{row.Art}/icon";
        // The head's sheet decides which colours a hero may have, and the swaps found there are
        // used for his body too.
        var colors = ColorsOf(row, number, icon, $"{row.Art}_head");
        var (currency, coins, gems) = row.Price(Prices.coinTierAvatarValues, Prices.gemTierAvatarValues);
        // The part before the first underscore: "cat_pirate" gives "cat", and "dog" stays "dog".
        // It also names the ghost and the shared body, "cat_body", which is used unless
        // "cat_pirate_body/side" has been drawn.
        var animal = row.Art.Split('_')[0];
        return new PlayerAvatar
        {
            id = number,
            referemceName = row.NameOf(number),
            isCollection = row.Family > 0,
            collectionId = row.Family,
            priceCurrency = currency,
            priceCoin = (Prices.CoinTierAvatar)coins,
            priceGem = (Prices.GemTierAvatar)gems,
            category = animal == "cat" ? PlayerAvatar.Category.Cat : PlayerAvatar.Category.Dog,
            animatorControllerBody = $"{(pictures.Has($"{row.Art}_body/side") ? row.Art : animal)}_body",
            animatorControllerHead = $"{row.Art}_head",
            spriteIconAvatar = icon,
            medal = $"{row.Art}/medal",
            figure = animal,
            ghost = $"hero/ghost-{animal}",
            listColorSwap = colors,
        };
    }

    /// <param name="sheet">The sheet that knows the colours.</param>
    IReadOnlyList<ColorSwapColors> ColorsOf(CatalogueRow row, int number, string icon, string sheet)
    {
        // Comes first, so that a row without an icon is turned down even if it names no colour.
        if (!pictures.Has(icon))
            throw new FormatException($"nobody has drawn \"{icon}\".{Likely.Name(row.Art, pictures.Subjects)}");
        var color = row.ColorOf(number);
        // Returns before the sheet is looked up, so an accessory without a sheet of its own passes
        // as long as it names no colour.
        if (color == "")
            return [];
        var colors = pictures.Subject(sheet).Colors;
        return colors.TryGetValue(color, out var pairs)
            ? ColorSwapColors.Of(pairs)
            : throw new FormatException(CatalogueRow.NoColor(sheet, color, colors.Keys));
    }
}
