namespace Velmora.Dungeon;

/// <summary>
/// The music of a run: an opening, then the same rounds again and again. Chance decides what each round consists of, so
/// that no two runs sound alike.
/// </summary>
static class DungeonPlaylist
{
    const string Name = "Dungeon";
    const int Rounds = 4;

    public static void Start(Game game)
    {
        var music = game.Mixer.Music;
        var clips = music.ClipsOf(Name);
        clips.Clear();
        clips.Add(Clip(0));
        for (var round = 0; round < Rounds; round++)
        {
            AddOneOfPair(1);
            AddOneOrBoth(3);
            AddOneOrBoth(5);
            AddOneOfPair(7);
        }
        music.CrossFadeSeconds = 0;
        music.Select(Name);
        music.Volume.FadeTo(1, 0.1f);
        // The opening isn't repeated.
        clips.RemoveAt(0);

        // Each pair consists of two clips with successive numbers. This returns 0 for the first one, 1 for the second.
        int AddOneOfPair(int first)
        {
            var chosen = game.Whims.Below(2);
            clips.Add(Clip(first + chosen));
            return chosen;
        }

        void AddOneOrBoth(int first)
        {
            var chosen = AddOneOfPair(first);
            if (game.Whims.Below(2) == 0)
                clips.Add(Clip(first + 1 - chosen));
        }
    }

    static string Clip(int number) => $"dungeon_{number}";
}
