using static Velmora.UI.ScreenDialogue;

namespace Velmora.UI;

/// <summary>The box with a character's words, and with the portrait and the name if somebody speaks.</summary>
sealed class DialogueBox : Pressable
{
    const float TextInset = 14;
    const float TextInsetBesidePortrait = 84;

    /// <summary>The sheets with the speakers' portraits.</summary>
    static readonly Dictionary<NpcName, string> portraits = new()
    {
        [NpcName.Clothes] = "sheep_portrait",
        [NpcName.Accessories] = "magpie_portrait",
        [NpcName.TimeAttack] = "hare_portrait",
        [NpcName.Workshop] = "beaver_portrait",
        [NpcName.Chameleon] = "chameleon_portrait",
        [NpcName.Raccoon] = "raccoon_portrait",
        [NpcName.Dungeon] = "rat_portrait",
    };

    readonly Widget contentNpc = new PortraitField().Sized(65, 80);
    readonly List<Image> imageNpcBackground = [];
    readonly Animator portrait;
    readonly Ribbon textName = new("NpcNameClothes", Tone.Ember, isLarge: false);

    /// <summary>The place of <see cref="goesOn"/> in this language, round which it hops.</summary>
    Vector2 goesOnPlace;

    public readonly Label textDialogue = new(style: Lettering.Bold.FromStart() with { LineHeight = 16 })
    {
        MaxLines = 4,
    };

    /// <summary>The mark that hops when the line is complete, because a press then goes on.</summary>
    public readonly Image goesOn = new("hud/marker");

    public DialogueBox(Action press)
        : base(press)
    {
        // The ground picture is repeated a little higher, because the portrait's frame is higher than the picture.
        foreach (var height in (int[])[16, 8, 0])
        {
            imageNpcBackground.Add(new Image().At(Anchor.BottomLeft, 0, height));
            contentNpc.Add(imageNpcBackground[^1]);
        }
        var face = new Image();
        contentNpc.Add(face.At(Anchor.BottomLeft));
        portrait = face.Add(new Animator { IsInRealTime = true });
        Add(new Image("panels/panel").Fill());
        Add(contentNpc);
        Add(textDialogue);
        Add(textName);
        Add(goesOn);
    }

    public bool IsLineComplete => goesOn.IsActiveItself;

    /// <summary>Shows who speaks. The portrait stands at the side where the language begins to read.</summary>
    public void ShowSpeaker(NpcName name)
    {
        var speaks = name != NpcName.None;
        textName.IsActiveItself = speaks;
        contentNpc.IsActiveItself = speaks;
        var isFromRight = Game.Texts.Language.IsRightToLeft;
        var start = isFromRight ? 1 : 0;
        var end = 1 - start;
        var way = isFromRight ? -1 : 1;
        contentNpc.At(new(start, 0.5f), 6 * way);
        textName.At(new(start, 1), 62 * way, 10);
        goesOnPlace = new(-12 * way, 12);
        goesOn.At(new(end, 0), goesOnPlace.X, goesOnPlace.Y);
        var beside = speaks ? TextInsetBesidePortrait : TextInset;
        textDialogue.FillTop(isFromRight ? new Insets(TextInset, 16, beside, 0) : new Insets(beside, 16, TextInset, 0));
        if (!speaks)
            return;
        var subject = portraits[name];
        foreach (var ground in imageNpcBackground)
            ground.Picture = Game.Pictures[$"{subject}/ground"];
        portrait.Subject = Game.Pictures.Subject(subject);
        textName.Label.Say($"NpcName{name}");
    }

    /// <summary>Begins a line, of which nothing is visible yet.</summary>
    public void Begin(string line)
    {
        textDialogue.Text = line;
        textDialogue.ShownCharacters = 0;
        Game.Canvas.ArrangeNow();
        goesOn.IsActiveItself = false;
        goesOn.KillTweens();
        if (contentNpc.IsActiveItself)
            portrait.Play("Talk");
    }

    /// <summary>Shows the whole line, and that a press goes on.</summary>
    public void EndLine()
    {
        textDialogue.ShownCharacters = textDialogue.CharacterCount;
        goesOn.IsActiveItself = true;
        goesOn.KillTweens();
        goesOn.AnchoredPosition = goesOnPlace;
        goesOn
            .MoveAnchoredTo(goesOnPlace - Vector2.UnitY * 3, 0.4f)
            .Ease(Ease.InOutSine)
            .Repeat(Loop.Yoyo)
            .InRealTime();
        Silence();
    }

    /// <summary>Lets the speaker close his mouth.</summary>
    public void Silence()
    {
        if (contentNpc.IsActiveItself)
            portrait.Play("Idle");
    }

    /// <summary>The speaker's portrait, with a line that separates it from the words.</summary>
    sealed class PortraitField : Widget
    {
        public PortraitField()
            : base("Portrait") => Clips = true;

        protected override void DrawOver(Brush brush) =>
            brush.Rectangle(
                Corner + new Vector2(Game.Texts.Language.IsRightToLeft ? 0 : Size.X - 1, 0),
                new Vector2(1, Size.Y),
                Tone.Plum.Line()
            );
    }
}
