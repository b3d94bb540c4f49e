namespace Velmora.Painter.Subjects.Enemies.Music;

enum Mood
{
    Open,
    Angry,
    Shut,
    Hurt,
    Dizzy,
}

static class Eyes
{
    /// <summary>Paints two round eyes with a glint.</summary>
    /// <param name="left">The left eye's first column. The right eye's column is the next parameter.</param>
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
