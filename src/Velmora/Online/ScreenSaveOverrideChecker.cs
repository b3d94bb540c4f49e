using Velmora.Characters;

namespace Velmora.Online;

/// <summary>Two computers have gone on with the same game: the player keeps one of the two saves.</summary>
public sealed class ScreenSaveOverrideChecker : Screen<ScreenSaveOverrideChecker>
{
    static readonly string[] worlds = ["forest", "toy", "music"];

    readonly SaveCard local = new("friends/save", "friends/computer", "ThisComputer", Tone.Plum);
    readonly SaveCard server = new("friends/save-newer", "friends/server", "Server", Tone.Ember);
    Action<bool>? answer;

    protected override bool ComesUnasked => true;

    /// <summary>Neither of them lies nearer than the other.</summary>
    public override Widget? FirstForKeys => null;

    protected override Widget Build()
    {
        var newer = new Badge();
        newer.Label.Say("Newer");
        server.Add(newer.At(Anchor.TopRight, -3, -23).Floating());
        return new Panel("WhichSave", width: ScreenOptions.PanelWidth, widest: 400)
        {
            new Row(gap: 12)
            {
                local.With(new Button("KeepThisOne", ButtonKeepLocal, Tone.Cream)).Growing(),
                server.With(new Button("KeepThisOne", ButtonKeepCloud)).Growing(),
            },
            new Label("OtherIsLost", Lettering.Note),
        };
    }

    /// <param name="answer">Hears whether he keeps the one on this computer.</param>
    public void Ask(UserData localData, UserData cloudData, Action<bool> answer)
    {
        this.answer = answer;
        local.Show(localData);
        server.Show(cloudData);
        Screens.ShowUpon(this);
    }

    public void ButtonKeepLocal() => Answer(keepsLocal: true);

    public void ButtonKeepCloud() => Answer(keepsLocal: false);

    void Answer(bool keepsLocal)
    {
        if (answer is not { } tell)
            return;
        answer = null;
        Screens.Hide(this);
        tell(keepsLocal);
    }

    /// <summary>Whoever he was there, where he stood, and when.</summary>
    sealed class SaveCard : Column
    {
        readonly Image place = new();
        readonly HeroPreview hero = new() { LocalScale = new Vector2(0.5f), LetsTouchesPass = true };
        readonly Badge level = new();
        readonly Label day = new(style: Lettering.Bold.FromStart());
        readonly Label time = new(style: Lettering.Bold);
        readonly Label where = new(style: Lettering.Note.FromStart()) { MaxLines = 1 };
        readonly Label coins = new(style: Lettering.Bold.FromStart());
        readonly Label gems = new(style: Lettering.Bold.FromStart());

        public SaveCard(
            [ContentName(ContentKind.Picture)] string card,
            [ContentName(ContentKind.Picture)] string icon,
            [ContentName(ContentKind.Text)] string title,
            Tone tone
        )
            : base(gap: 5, padding: new Insets(6, 2, 6, 6))
        {
            Add(new Image(card).Fill().Floating());
            Add(
                new Row(gap: 4, along: Align.Center)
                {
                    new Image(icon),
                    new Label(title, Lettering.On(tone)) { MaxLines = 1 },
                }.High(22)
            );
            Add(
                new Widget("Place")
                {
                    new Image("panels/slot").Fill(),
                    new Widget { place.At(Anchor.Center, 0, 2), hero.At(Anchor.Bottom, 0, 6) }
                        .Fill(3)
                        .Clipping(),
                    level.At(Anchor.BottomRight, 1, -2),
                }.High(74)
            );
            Add(new Row(gap: 4) { day.Growing(), time }.Read());
            Add(where);
            Add(
                new Row(gap: 3)
                {
                    new Image("icons/coin"),
                    coins.Growing(),
                    new Image("icons/gem"),
                    gems.Growing(),
                }.Read()
            );
        }

        public SaveCard With(Button keep)
        {
            Add(keep);
            return this;
        }

        public void Show(UserData save)
        {
            place.Picture = Game.Pictures[$"world_pictures/{worlds.ElementAtOrDefault(save.worldId) ?? "soon"}"];
            hero.Show(save.currentAvatar, save.equipmentsEquipped);
            level.Label.Text = save.playerLevelAndXp.Split(',')[0];

            // By the clock on his wall.
            var clock = Game.Outside.Clock;
            var moment = (save.lastSaveDate.ToDate() ?? clock.UtcNow).Shifted(clock.Now - clock.UtcNow);
            day.Text = Game.Texts.Language.DayOf(moment);
            time.Text = moment.ToString("HH:mm", CultureInfo.InvariantCulture);
            var stages = LocationManager.Instance.worldStages.ElementAtOrDefault(save.worldId) ?? [];
            where.Say("SavedWhere", Game.Texts[$"WorldName{save.worldId}"], Campaign.NumberOf(stages, save.stageId));
            (coins.Number, gems.Number) = (save.coins, save.gems);
        }
    }
}
