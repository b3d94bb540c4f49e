using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>Shows a save: its hero, how far he has come, and when it was stored.</summary>
sealed class SaveCard : Column
{
    readonly Image card = new();
    readonly Label title;
    readonly Button keep;
    readonly Badge newer = new Badge().At(Anchor.TopRight, -3, -23).Floating();
    readonly Image place = new();
    readonly HeroPreview hero = new() { LocalScale = new Vector2(0.5f), LetsTouchesPass = true };
    readonly Badge level = new();
    readonly Label day = new(style: Lettering.Bold.FromStart());
    readonly Label time = new(style: Lettering.Bold);
    readonly Label where = new(style: Lettering.Note.FromStart()) { MaxLines = 1 };
    readonly Label coins = new(style: Lettering.Bold.FromStart());
    readonly Label gems = new(style: Lettering.Bold.FromStart());

    public SaveCard(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string title,
        Action keep
    )
        : base(gap: 5, padding: new Insets(6, 2, 6, 6))
    {
        Add(card.Fill().Floating());
        Add(
            new Row(gap: 4, along: Align.Center)
            {
                new Image(icon),
                new Label(title) { MaxLines = 1 }.In(out this.title),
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
            new Row(gap: 3) { new Image("icons/coin"), coins.Growing(), new Image("icons/gem"), gems.Growing() }.Read()
        );
        Add(this.keep = new Button("KeepThisOne", keep));
        newer.Label.Say("Newer");
        Add(newer);
    }

    public void Show(UserData save, bool isNewer)
    {
        card.Picture = Game.Pictures[isNewer ? "friends/save-newer" : "friends/save"];
        title.Style = Lettering.On(isNewer ? Tone.Ember : Tone.Plum);
        keep.Tone = isNewer ? Tone.Meadow : Tone.Cream;
        newer.IsActiveItself = isNewer;
        var world = Worlds.All.ElementAtOrDefault(save.worldId)?.Name.ToLowerInvariant() ?? "soon";
        place.Picture = Game.Pictures[$"world_pictures/{world}"];
        hero.Show(save.currentAvatar, save.equipmentsEquipped);
        level.Label.Text = save.playerLevelAndXp.Split(',')[0];

        // The date is shown in the device's own time zone.
        var clock = Game.Outside.Clock;
        var moment = (save.lastSaveDate.ToDate() ?? clock.UtcNow).Shifted(clock.Now - clock.UtcNow);
        day.Text = Game.Texts.Language.DayOf(moment);
        time.Text = moment.ToString(moment.Year == clock.Now.Year ? "HH:mm" : "yyyy", CultureInfo.InvariantCulture);
        var stages = LocationManager.Instance.worldStages.ElementAtOrDefault(save.worldId) ?? [];
        where.Say("SavedWhere", Game.Texts[$"WorldName{save.worldId}"], Campaign.NumberOf(stages, save.stageId));
        coins.Number = save.coins;
        gems.Number = save.gems;
    }
}
