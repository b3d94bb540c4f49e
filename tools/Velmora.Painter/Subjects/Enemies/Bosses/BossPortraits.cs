namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The faces of the bosses on small cards, which tell a beaten hero whom he has met.</summary>
sealed class BossPortraits : ISubjects
{
    const int Width = 42;
    const int Height = 34;

    /// <summary>The pictures that show a boss at its angriest, and how high above its feet the face is.</summary>
    static readonly (string Boss, string Pose, int FaceHeight)[] faces =
    [
        ("root_king", "rest", 39),
        ("root_king_hard", "rest", 42),
        ("wind_up_lord", "attack", 69),
        ("wind_up_lord_hard", "attack", 69),
        ("maestro", "rest", 61),
        ("maestro_hard", "rest", 61),
    ];

    public void AddTo(Album album)
    {
        foreach (var (boss, pose, faceHeight) in faces)
            album.Add($"boss_portraits/{boss}", () => Card(album[$"{boss}/{pose}"], faceHeight));
    }

    static Picture Card(Picture boss, int faceHeight)
    {
        var (x, y) = boss.Pivot!.Value;
        var (left, top) = ((int)x - Width / 2, (int)y - faceHeight - Height / 2);
        var fig = new Figure(Width, Height);
        fig.Fill(Pillow(0, 0, Width, Height, 4), Plum, Line);
        var view = fig.Fill(Pillow(1, 1, Width - 1, Height - 1, 3), Plum, Light);
        var card = fig.Image();
        foreach (var (column, row) in view.Places)
            if (boss[left + column, top + row] is { A: > 0 } pixel)
                card[column, row] = pixel;
        return card.At(Width / 2, Height);
    }
}
