namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>How an enemy of the Music world feels, as its eyes show.</summary>
enum Mood
{
    Open,
    Angry,
    Shut,
    Hurt,
    Dizzy,
}

/// <summary>The eyes that most enemies of the Music world share.</summary>
static class Eyes
{
    /// <summary>Paints two round eyes with a glint.</summary>
    /// <param name="left">The first column of the left eye.</param>
    /// <param name="right">The first column of the right eye.</param>
    public static void PaintEyes(this Figure fig, double left, double right, double y, Mood mood)
    {
        string[] open = [".KK.", "KWWK", "KWKK", "KKKK", ".KK."];
        string[] shut = ["....", "....", "K..K", ".KK."];
        string[] dizzy = ["K..K", ".KK.", ".KK.", "K..K"];
        var (one, other) = mood switch
        {
            Mood.Angry => (
                ["K....", "KKK..", "KWWK.", "KWKKK", ".KKK."],
                ["....K", "..KKK", ".KWWK", "KKWKK", ".KKK."]
            ),
            Mood.Shut => (shut, shut),
            Mood.Hurt => (["....", "KK..", "..KK", "KK.."], ["....", "..KK", "KK..", "..KK"]),
            Mood.Dizzy => (dizzy, dizzy),
            _ => (open, open),
        };
        fig.Stamp(mood == Mood.Angry ? left - 1 : left, y, one);
        fig.Stamp(right, y, other);
    }
}
