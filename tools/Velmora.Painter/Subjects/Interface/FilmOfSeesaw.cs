using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for a short film about two friends on a seesaw, and a butterfly that is heavier than both.
/// </summary>
sealed class FilmOfSeesaw : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, person) in new (string, Townsperson)[] { ("beaver", new Beaver()), ("sheep", new Sheep()) })
        {
            Add(name, () => album[$"{name}/rest"]);
            Add($"{name}-blink", () => album[$"{name}/blink"]);
            Add($"{name}-flies", () => Flying(person));
        }
        Add("butterfly", () => album["butterfly/open"]);
        Add("butterfly-half", () => album["butterfly/half"]);
        Add("butterfly-shut", () => album["butterfly/shut"]);
        Add("plank", Films.Plank);
        Add("trestle", Trestle);
        Add("dust", Films.Puff);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_seesaw/{name}", draw);
    }

    static Picture Flying(Townsperson person) =>
        Neighbours.Stand(
            person,
            new()
            {
                Face = Face.Hurt,
                Ear = 1,
                LeftHand = (-7, -10),
                RightHand = (7, -10),
                LeftFoot = (-3, -2),
                RightFoot = (3, -2),
            }
        );

    static Picture Trestle()
    {
        var fig = Standing(40, 28, 24);
        fig.Part(Polygon([(0, -19), (13, 0), (-13, 0)], 2), Wood);
        return fig.Image();
    }
}
