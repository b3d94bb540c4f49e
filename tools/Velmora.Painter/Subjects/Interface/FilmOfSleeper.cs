using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Pictures for a short film about a raccoon who sneaks past a sleeping guard.</summary>
sealed class FilmOfSleeper : ISubjects
{
    public void AddTo(Album album)
    {
        Add("raccoon", () => album["raccoon/rest"]);
        Add("raccoon-blink", () => album["raccoon/blink"]);
        Add("raccoon-sneaks", () => Raccoon(Face.Open, paws: 7));
        Add("raccoon-step", () => Raccoon(Face.Open, paws: 9, foot: 4));
        Add("raccoon-winces", () => Raccoon(Face.Hurt, sink: 1));
        Add("raccoon-sighs", () => Raccoon(Face.Blink, sink: 2));
        foreach (var pose in new[] { "asleep", "asleep-2", "startled", "awake", "crouch" })
            Add($"mushroom-{pose}", () => album[$"sleepy_mushroom/{pose}"]);
        Add("z", () => Places.Air.Bits("KKKKKKK", "KKKKKKK", "...KKK.", "..KKK..", ".KKK...", "KKKKKKK", "KKKKKKK"));
        Add("pot", () => album["pot/pot"]);
        Add("shards", Shards);
        Add("chest", () => album["chest/shut"]);
        Add("crash", FilmOfFright.Shout);
        Add("breath", FilmOfClouds.SmallCloud);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_sleeper/{name}", draw);
    }

    /// <param name="paws">How high the paws are held.</param>
    /// <param name="foot">How high the foot is lifted.</param>
    static Picture Raccoon(Face face, double paws = 0, double foot = 0, double sink = 0) =>
        Neighbours.Stand(
            new Raccoon(),
            new()
            {
                Face = face,
                Sink = sink,
                LeftHand = (0, -paws),
                RightHand = (0, -paws),
                RightFoot = (foot / 2, -foot),
            }
        );

    static Picture Shards()
    {
        var fig = Standing(40, 16, 14);
        fig.Part(Polygon([(-4, 0), (-5, -7), (0, -4), (4, -9), (6, 0)], 1), Ember);
        fig.Part(Polygon([(-13, 0), (-10, -6), (-5, 0)], 1), Ember);
        fig.Part(Polygon([(7, 0), (9, -4), (13, 0)], 1), Ember);
        return fig.Image();
    }
}
