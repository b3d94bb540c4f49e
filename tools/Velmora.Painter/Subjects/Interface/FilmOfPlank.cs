namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Pictures for a short film about a beaver with a long plank: everybody ducks in time, but for the villain.
/// </summary>
sealed class FilmOfPlank : ISubjects
{
    public void AddTo(Album album)
    {
        Add("beaver", () => album["beaver/rest"]);
        Add("raccoon", () => album["raccoon/rest"]);
        Add("sheep", () => album["sheep/rest"]);
        Add("villain", () => album["villain/villain"]);
        Add("villain-step", () => album["villain/idle"]);
        Add("villain-hit", () => album["villain/shrink"]);
        Add("plank", Films.Plank);
        Add("star", () => album["villain/star"]);
        Add("cloud", Films.Cloud);

        void Add(string name, Func<Picture> draw) => Films.AddOld(album, $"film_plank/{name}", draw);
    }
}
