using Velmora.UI;

namespace Velmora.Props;

/// <summary>
/// A large thing that is known from afar: no two stages have the same one. It stands in the lowest row of its cells,
/// and is as wide as they are. <c>plays</c> names particles that rise from it, <c>from</c> their place in pixels to the
/// right of its foot and above it; <c>shines</c> says how far it gives light in dark places, and <c>light</c> names a
/// picture of the light that falls through it. A hero who runs into an instrument plays the next note of a tune with
/// its <c>voice</c>. All other landmarks <c>hum</c> the whole tune, say the text that is named after them
/// (<see cref="LineOf"/>), and may have a clip Met.
/// </summary>
[Template("B-Sundial", "art=sundial size=2x1 hum=misc_play_stone")]
[Template("B-StrawTarget", "art=straw_target hum=misc_play_xylophone")]
[Template("B-CrackedBell", "art=cracked_bell size=2x1 hum=misc_play_bells")]
[Template("B-MineMouth", "art=mine_mouth size=3x1 hum=misc_play_tuba")]
[Template("B-MineLantern", "art=mine_lantern shines=2.4 hum=misc_play_bells")]
[Template("B-Crystals", "art=crystals plays=Glints hum=misc_play_harp")]
[Template("B-PitProp", "art=pit_prop size=2x1 hum=misc_play_xylophone")]
[Template("B-OreHeap", "art=ore_heap hum=misc_play_kettledrum")]
[Template("B-BrokenTower", "art=broken_tower size=2x1 hum=misc_play_stone")]
[Template("B-ToadstoolHouse", "art=toadstool_house size=3x1 hum=misc_play_musicBox")]
[Template("B-OldGate", "art=old_gate size=3x1 hum=misc_play_xylophone")]
[Template("B-MarchingDrum", "art=marching_drum size=2x1 hum=misc_play_kettledrum")]
[Template("B-ThornArch", "art=thorn_arch size=3x1 hum=misc_play_harp")]
[Template("B-CrossroadsPost", "art=crossroads_post hum=misc_play_xylophone")]
[Template("B-BrokenAmphora", "art=broken_amphora size=3x1 hum=misc_play_stone")]
[Template("B-NightStation", "art=night_station size=3x1 shines=3 hum=misc_play_bells")]
[Template("B-StoneKnight", "art=stone_knight size=2x1 hum=misc_play_stone")]
[Template("B-DreamBed", "art=dream_bed size=2x1 shines=2.6 hum=misc_play_musicBox")]
[Template("B-GrandPiano", "art=grand_piano size=3x2 shadow=60 voice=misc_play_piano")]
[Template("B-Harp", "art=harp size=2x1 shadow=32 voice=misc_play_harp")]
[Template("B-Kettledrums", "art=kettledrums size=3x1 shadow=60 voice=misc_play_kettledrum")]
[Template("B-DoubleBass", "art=double_bass size=2x1 shadow=32 voice=misc_play_bass")]
[Template("B-Bells", "art=bells size=3x1 shadow=60 voice=misc_play_bells")]
[Template("B-MusicBox", "art=music_box size=2x2 shadow=44 voice=misc_play_musicBox")]
[Template("B-Tuba", "art=tuba size=2x1 shadow=32 voice=misc_play_tuba")]
[Template("B-Xylophone", "art=xylophone size=3x1 shadow=60 voice=misc_play_xylophone")]
[Template("B-Metronome", "art=metronome size=2x1 shadow=44 voice=misc_play_metronome")]
[Template("B-DrumKit", "art=drum_kit size=3x2 shadow=60 voice=misc_play_drumKit")]
[Template("B-FallenChandelier", "art=fallen_chandelier size=3x2 shadow=60 voice=misc_play_chandelier")]
[Template("B-ConductorsDesk", "art=conductors_desk size=2x2 shadow=44 voice=misc_play_baton")]
[Template("B-ToyChest", "art=toy_chest size=3x1 shadow=44 hum=misc_play_xylophone")]
[Template("B-SnowGlobe", "art=snow_globe size=2x1 shadow=32 hum=misc_play_musicBox")]
[Template("B-CrashWall", "art=crash_wall size=4x1 shadow=60 hum=misc_play_stone")]
[Template("B-Locomotive", "art=locomotive size=4x1 shadow=60 plays=Steam from=22x72 hum=misc_play_tuba")]
[Template("B-BellTower", "art=bell_tower size=3x1 shadow=44 hum=misc_play_bells")]
[Template("B-AlarmClock", "art=alarm_clock size=2x1 shadow=32 hum=misc_play_bells")]
[Template("B-BowlingPins", "art=bowling_pins size=3x1 shadow=44 hum=misc_play_xylophone")]
[Template("B-NestingFamily", "art=nesting_family size=4x1 shadow=60 hum=misc_play_xylophone")]
[Template("B-Batteries", "art=batteries size=3x1 shadow=44 hum=misc_play_bells")]
[Template("B-Garage", "art=garage size=4x1 shadow=60 hum=misc_play_tuba")]
[Template("B-MoonLamp", "art=moon_lamp size=2x1 shadow=32 shines=3.6 hum=misc_play_harp")]
[Template("B-DollHouse", "art=doll_house size=4x1 shadow=60 hum=misc_play_musicBox")]
[Template("B-Fortress", "art=fortress size=4x1 shadow=60 hum=misc_play_stone")]
[Template("B-MarchingPins", "art=marching_pins size=3x1 shadow=44 hum=misc_play_xylophone")]
[Template("B-TrafficLight", "art=traffic_light size=2x1 shadow=32 hum=misc_play_metronome")]
[Template("B-FullHouse", "art=full_house size=3x1 shadow=44 hum=misc_play_musicBox")]
[Template("B-FrozenClock", "art=frozen_clock size=2x1 shadow=32 hum=misc_play_metronome")]
[Template("B-BrokenBuffer", "art=broken_buffer size=4x1 shadow=60 hum=misc_play_stone")]
[Template("B-DuckParade", "art=duck_parade size=4x1 shadow=60 hum=misc_play_tuba")]
[Template("B-SpringCleaning", "art=spring_cleaning size=3x1 shadow=44 hum=misc_play_xylophone")]
[Template("B-BentArcade", "art=bent_arcade size=3x1 hum=misc_play_stone")]
[Template("B-MossAltar", "art=moss_altar size=3x1 hum=misc_play_stone")]
[Template("B-StoneLizard", "art=stone_lizard size=3x1 hum=misc_play_stone")]
[Template("B-GreatRoots", "art=great_roots size=3x1 hum=misc_play_harp")]
[Template("B-IvyArch", "art=ivy_arch size=3x1 hum=misc_play_harp")]
[Template("B-FallenPillar", "art=fallen_pillar size=3x1 hum=misc_play_stone")]
[Template("B-OldWell", "art=old_well size=2x1 hum=misc_play_tuba")]
[Template("B-GreatLantern", "art=great_lantern size=2x1 shines=3 hum=misc_play_bells")]
[Template("B-StarGlobe", "art=star_globe size=2x1 plays=Stars from=0x40 hum=misc_play_musicBox")]
[Template("B-SunDog", "art=sun_dog size=2x1 hum=misc_play_stone")]
[Template("B-StoneWanderer", "art=stone_wanderer size=2x1 hum=misc_play_stone")]
[Template("B-MaskFountain", "art=mask_fountain size=3x1 hum=misc_play_tuba")]
[Template("B-MoonCat", "art=moon_cat size=2x1 hum=misc_play_stone")]
[Template("B-BrokenRoof", "art=broken_roof size=3x1 plays=Drops from=0x100 light=light hum=misc_play_harp")]
[Template("B-RoseWindow", "art=rose_window size=3x1 light=light hum=misc_play_bells")]
[Template("B-SunkenPool", "art=sunken_pool size=3x2 flat hum=misc_play_harp")]
[MapWord("look", typeof(int))]
[MapWord("mood", typeof(Mood))]
public sealed class Landmark : Block
{
    /// <summary>How a landmark feels. It sounds sleepy, but looks as bright as ever: the stage is lit.</summary>
    enum Mood
    {
        Awake,
        Asleep,
    }

    /// <summary>
    /// The pitches of the tune's notes, as multiples of G. The tune leaps up, steps back and lands softly.
    /// </summary>
    static readonly float[] tunePitches = [1, 4 / 3f, 9 / 8f, 1, 3 / 4f];

    /// <summary>The pitch of sleeping landmarks, which mumble an octave lower.</summary>
    const float AsleepPitch = 0.5f;
    const float NoteSeconds = 0.35f;

    /// <summary>The distance from the landmark's top to the middle of its words.</summary>
    const float LineAbove = 0.3f;

    Vector2Int size;
    SceneObject picture = null!;
    Animator? animator;
    string voice = "";

    /// <summary>Whether the landmark plays the whole tune at once, and not a single note.</summary>
    bool hums;

    /// <summary>The name of the text that the landmark says.</summary>
    string line = "";
    Routine? melody;
    int notesPlayed;
    bool isAsleep;

    /// <summary>Whether the landmark is flat, so that nothing of it rises above the floor.</summary>
    bool isFlat;

    /// <summary>The name of the text that a landmark says, by its template: B-Sundial says SaysSundial.</summary>
    public static string LineOf(string template) => $"Says{template["B-".Length..]}";

    protected override void Build(Parameters parameters)
    {
        var art = parameters.Text("art");
        var (columns, rows) = parameters.Pair("size", "1x1");
        size = new Vector2Int(columns, rows);
        isFlat = parameters.Has("flat");
        hums = parameters.Has("hum");
        voice = parameters.Text(hums ? "hum" : "voice");
        line = LineOf(Object.Name);
        isAsleep = parameters.One("mood", Mood.Awake) == Mood.Asleep;
        picture = Object.AddChild("Picture");
        picture.LocalPosition = new Vector2(size.x - 1, isFlat ? 1 - size.y : 2 * (1 - size.y)) / 2;
        if (parameters.Has("shadow"))
        {
            var shadow = Object.AddChild("Shadow");
            shadow.LocalPosition = picture.LocalPosition;
            shadow.Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        }
        var subject = Game.Pictures.Subject(art);
        var look = parameters.Number("look", 1) - 1;
        picture.Add(
            new Sprite { Picture = subject.Pictures.Values.ElementAt(look), IsUnlit = parameters.Has("shines") }
        );
        if (subject.Clips.Count > 0)
            animator = picture.Add(new Animator(art));
        AddLight(parameters, art);
        if (parameters.Has("plays"))
            AddParticles($"{art}/{parameters.Text("plays")}", parameters.Pair("from", "0x0"));
    }

    void AddLight(Parameters parameters, string art)
    {
        if (parameters.Has("shines"))
            picture.AddChild("Light").Add(new PointLight { Range = parameters.Float("shines") });
        if (parameters.Has("light"))
            picture.AddChild("Light").Add(new Sprite($"{art}/{parameters.Text("light")}") { Glows = true });
    }

    void AddParticles(string name, (int Right, int Up) from)
    {
        var source = picture.AddChild("Source");
        source.LocalPosition = new Vector2(from.Right, from.Up) / Frame.ArtPixels;
        source.Add(new Particles(name)).Play();
    }

    public override void UpdateDepth(int row, int extra = 0) => base.UpdateDepth(isFlat ? 0 : row + size.y - 1, extra);

    // ---- Words and notes

    /// <summary>
    /// Called when the last of the stage's bells has been pressed. What the landmark has said before may no longer be
    /// true, so it may have another text now.
    /// </summary>
    internal void Ring()
    {
        Show("Ring");
        if (Game.Texts.Has($"{line}Rung"))
            line = $"{line}Rung";
    }

    /// <summary>Plays a clip, if the landmark has it.</summary>
    void Show(string clip)
    {
        if (animator?.Subject?.Clips.ContainsKey(clip) == true)
            animator.Trigger(clip);
    }

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (hero.TryBump(towards, isHeard: false))
        {
            hero.AnimatePlayerTarget();
            Show("Met");
            if (!hums)
                PlayNote();
            else if (melody is not { IsRunning: true })
            {
                Voices.Instance.Joke(Line, Top);
                melody = StartRoutine(Hum());
            }
        }
        return Answer.Stop;
    }

    /// <summary>
    /// What the landmark says. One that the hero meets twice on his way may have a text of its own for the season.
    /// </summary>
    string Line
    {
        get
        {
            var season = Place.SeasonName;
            var special = season == "" ? line : $"{line}{char.ToUpperInvariant(season[0])}{season[1..]}";
            return Game.Texts.Has(special) ? special : line;
        }
    }

    /// <summary>The place of the landmark's words, above its top.</summary>
    Vector2 Top =>
        picture.Position + new Vector2(0, picture.Get<Sprite>()!.Picture!.Pivot.Y / Frame.ArtPixels + LineAbove);

    /// <summary>Plays the whole tune.</summary>
    IEnumerator<Wait> Hum()
    {
        for (var i = 0; i < tunePitches.Length; i++)
        {
            PlayNote();
            yield return Wait.Seconds(NoteSeconds);
        }
    }

    void PlayNote() =>
        Sing(
            voice,
            picture,
            tunePitches[notesPlayed++ % tunePitches.Length] * (isAsleep ? AsleepPitch : 1),
            isHappy: !isAsleep
        );
}
