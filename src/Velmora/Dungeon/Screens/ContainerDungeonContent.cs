using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>One of the twenty entries that the dungeon unlocks: its picture, or an outline with a lock.</summary>
public sealed class ContainerDungeonContent : Pressable
{
    /// <summary>The width of most entries.</summary>
    public const float SmallWidth = 42;

    /// <summary>The width of the entry that is unlocked next.</summary>
    public const float LargeWidth = 54;

    static readonly Color dark = Color.Parse("#8a86b4");

    /// <summary>
    /// The prize that comes next can be guessed: its dark picture is a little brighter than the others.
    /// </summary>
    static readonly Color nextDark = Color.Parse("#c4bfea");

    /// <summary>The line around a locked prize, without which its dark picture would sink into the plate.</summary>
    static readonly Color line = Color.Parse("#abbfc4");

    static readonly Vector2[] sides = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    readonly Image frame = new Image().Fill(new Insets(0, 0, 0, -1));
    readonly Image imageIcon = new();

    /// <summary>
    /// The same picture as a pale shape, a pixel aside in each direction: what shows of it is the line.
    /// </summary>
    readonly Image[] rims = [.. sides.Select(static _ => new Image { Flash = 1, Color = line })];
    readonly Image goldFrame = new Image("panels/picture_frame").Fill();
    readonly Image contentLocked = new Image("icons/lock").At(Anchor.BottomRight, 2, -2);

    public ContainerDungeonContent(Action<ContainerDungeonContent> read)
    {
        Add(frame);
        var view = new Widget().Fill(4).Clipping();
        foreach (var (rim, side) in rims.Zip(sides))
            view.Add(rim.At(Anchor.Center, side.X, side.Y));
        view.Add(imageIcon.At(Anchor.Center));
        Add(view);
        Add(goldFrame);
        Add(contentLocked);
        Clicked += () => read(this);
    }

    public DungeonContent dungeonContent { get; private set; } = DungeonContent.All[0];
    public bool unlocked { get; private set; }

    /// <param name="isNext">
    /// The entry that the player unlocks next is larger than the others, and framed in gold.
    /// </param>
    public void Set(DungeonContent content, bool isUnlocked, bool isNext)
    {
        this.Sized(isNext ? LargeWidth : SmallWidth, isNext ? 62 : 50);
        dungeonContent = content;
        unlocked = isUnlocked;
        frame.Picture = Game.Pictures[isUnlocked ? "panels/slot" : "panels/plate"];
        goldFrame.IsActiveItself = isNext;
        contentLocked.IsActiveItself = !isUnlocked;
        ShowPicture(imageIcon, content);
        foreach (var rim in rims)
        {
            rim.Picture = imageIcon.Picture;
            rim.IsActiveItself = !isUnlocked;
        }
        imageIcon.Color =
            isUnlocked ? Color.White
            : isNext ? nextDark
            : dark;
    }

    /// <summary>Shows a chest in its material, or the gate to a depth.</summary>
    internal static void ShowPicture(Image image, DungeonContent content)
    {
        if (!content.IsChest)
        {
            var gate = Worlds.Depths[content.contentLevel];
            image.Picture = Game.Current.Pictures[$"{gate.ArtOf(gate.Gate)}_up/shut"];
            image.Palette = 0;
            return;
        }
        image.Picture = Game.Current.Pictures[$"{content.ChestArt}/shut"];
        ColorSwapTool.Instance.Dye(image, content.ChestColors);
    }
}

/// <summary>The name and the description of an entry.</summary>
public sealed class ContainerDungeonContentInfo : InfoBubble
{
    const string Unknown = "???";

    public void Show(ContainerDungeonContent content)
    {
        Title.Text = content.unlocked ? content.dungeonContent.Name(fontSize: 8) : Unknown;
        Description.Text = content.unlocked ? content.dungeonContent.Description : Unknown;
        Description.IsActiveItself = Description.Text != "";
        OpenForAMoment(content);
    }
}
