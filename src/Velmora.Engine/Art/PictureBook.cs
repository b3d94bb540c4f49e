using System.Collections.Concurrent;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Art;

/// <summary>
/// All pictures and clips of the game, by name. A subject's text is read when it is first asked for, and pixels when
/// they are first drawn, so a game without a window needs little time and memory. The book never changes: several
/// running games, also on different threads, can share it.
/// </summary>
public sealed class PictureBook
{
    /// <summary>The name of the packed file; its pages lie beside it.</summary>
    public const string FileName = "pictures";

    const string SubjectLine = "subject ";
    const string PageLine = "page ";

    readonly Dictionary<string, string> texts = [];
    readonly ConcurrentDictionary<string, Subject> subjects = [];
    readonly ConcurrentDictionary<string, Picture> pictures = [];
    readonly ConcurrentDictionary<string, DrawnParticles> particles = [];
    readonly ConcurrentDictionary<string, string> missing = [];
    readonly List<Sheet> pages = [];

    /// <summary>In a book that combines others: the book that each subject comes from.</summary>
    readonly Dictionary<string, PictureBook> bookOf = [];

    /// <summary>The pictures that every copy of the game has from the start, without any package.</summary>
    public static PictureBook Always { get; } = Open(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>The pictures that every copy has, together with those of the installed packages.</summary>
    public static PictureBook Installed => installed.Value;

    static readonly Lazy<PictureBook> installed = new(() =>
        Always.With(Package.Installed.Select(package => package.Pictures))
    );

    public IEnumerable<string> Subjects => bookOf.Count > 0 ? bookOf.Keys : texts.Keys;

    /// <summary>A sentence for each name that was asked for but doesn't exist.</summary>
    public ICollection<string> Missing => missing.Keys;

    /// <summary>A book without any picture.</summary>
    public PictureBook() { }

    /// <param name="text">
    /// The pages come first, such as "page 2048 1024". Then follow the subjects, each with its art text below its name.
    /// </param>
    /// <param name="loadPage">Reads a page's pixels.</param>
    public PictureBook(string text, Func<int, byte[]> loadPage)
    {
        var at = 0;
        while (at < text.Length)
        {
            var end = text.IndexOf('\n', at);
            end = end < 0 ? text.Length : end;
            var line = text.AsSpan(at, end - at);
            at = end + 1;
            if (line.StartsWith(PageLine))
            {
                var page = pages.Count;
                var size = line[PageLine.Length..];
                var space = size.IndexOf(' ');
                var width = int.Parse(size[..space]);
                var height = int.Parse(size[(space + 1)..]);
                pages.Add(new Sheet(width, height, () => loadPage(page)));
            }
            else if (line.StartsWith(SubjectLine))
            {
                var next = text.IndexOf('\n' + SubjectLine, end, StringComparison.Ordinal);
                next = next < 0 ? text.Length : next + 1;
                texts[line[SubjectLine.Length..].ToString()] = text[Math.Min(end + 1, next)..next];
                at = next;
            }
        }
    }

    /// <summary>Returns a book that combines this one with others. None of the books changes.</summary>
    public PictureBook With(params IEnumerable<PictureBook> others)
    {
        var all = new PictureBook();
        foreach (var book in others.Prepend(this))
        foreach (var subject in book.Subjects)
            all.bookOf.TryAdd(subject, book.bookOf.GetValueOrDefault(subject, book));
        return all;
    }

    public static string PageName(int page) => $"{FileName}-{page}.page";

    /// <summary>
    /// Opens the pictures that the packer has written into a folder; an empty book if there are none.
    /// </summary>
    public static PictureBook Open(string folder)
    {
        var file = Path.Combine(folder, FileName + ".txt");
        return File.Exists(file)
            ? new PictureBook(
                File.ReadAllText(file),
                page => PackedPage.Read(File.OpenRead(Path.Combine(folder, PageName(page))))
            )
            : new PictureBook();
    }

    /// <summary>
    /// Reads all pixels that haven't been needed yet, so that the game doesn't stutter when they are first drawn. Works
    /// on any thread.
    /// </summary>
    public void LoadRest()
    {
        foreach (var page in pages.Concat(bookOf.Values.Distinct().SelectMany(book => book.pages)))
            _ = page.Pixels;
    }

    /// <summary>
    /// A picture by its full name, such as "mole/alert"; a conspicuous substitute if it doesn't exist.
    /// </summary>
    public Picture this[[ContentName(ContentKind.Picture)] string name] =>
        pictures.TryGetValue(name, out var known) ? known : Find(name);

    public bool Has(string name) => FindOrNull(name) is not null;

    /// <summary>
    /// The pictures, clips and colours of one subject, such as "mole"; an empty subject if it doesn't exist.
    /// </summary>
    public Subject Subject([ContentName(ContentKind.Subject)] string name)
    {
        if (subjects.TryGetValue(name, out var known))
            return known;
        if (bookOf.TryGetValue(name, out var owner))
            return subjects.GetOrAdd(name, owner.Subject(name));
        if (!texts.TryGetValue(name, out var text))
            Miss("subject", name, Subjects);
        return subjects.GetOrAdd(name, new Subject(name, ArtText.Parse(name, text ?? ""), pages));
    }

    public Subject SubjectOf(Picture picture) => Subject(Parts(picture.Name).Subject);

    /// <summary>
    /// A particle effect by its full name, such as "bush/Leaves"; an effect without pictures if it doesn't exist.
    /// </summary>
    public DrawnParticles Particles([ContentName(ContentKind.Particles)] string name) =>
        particles.TryGetValue(name, out var known) ? known : FindParticles(name);

    DrawnParticles FindParticles(string name)
    {
        var (owner, own) = Parts(name);
        var subject = Subject(owner);
        var effect = subject.Particles.GetValueOrDefault(own);
        if (effect is null)
            Miss($"particle effect of {subject.Name}", own, subject.Particles.Keys);
        effect ??= new ParticleEffect(name, []);
        return particles.GetOrAdd(
            name,
            new DrawnParticles(effect, [.. effect.Pictures.Select(picture => subject.Pictures[picture])])
        );
    }

    Picture Find(string name)
    {
        var found = FindOrNull(name);
        if (found is null)
        {
            var subject = Parts(name).Subject;
            Miss("picture", name, Knows(subject) ? Subject(subject).Pictures.Values.Select(p => p.Name) : Subjects);
        }
        return pictures.GetOrAdd(name, found ?? MissingPicture.Named(name));
    }

    Picture? FindOrNull(string name)
    {
        var (subject, own) = Parts(name);
        return Knows(subject) ? Subject(subject).Pictures.GetValueOrDefault(own) : null;
    }

    /// <summary>
    /// Splits a full name such as "mole/alert". A subject's only picture has the subject's name, so "spore" is short
    /// for "spore/spore".
    /// </summary>
    static (string Subject, string Own) Parts(string name)
    {
        var slash = name.IndexOf('/');
        return slash < 0 ? (name, name) : (name[..slash], name[(slash + 1)..]);
    }

    bool Knows(string subject) => texts.ContainsKey(subject) || bookOf.ContainsKey(subject);

    internal void Miss(string kind, string name, IEnumerable<string> known)
    {
        var mistake = $"No {kind} is called \"{name}\".{Likely.Name(name, known)}";
        if (missing.TryAdd(mistake, name))
            Game.CurrentOrNull?.Outside.Log(mistake);
    }
}
