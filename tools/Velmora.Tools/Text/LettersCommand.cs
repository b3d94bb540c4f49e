using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Text;

namespace Velmora.Tools.Text;

/// <summary>Shows all letters on one page, and how each script reads, for people who draw letters.</summary>
sealed class LettersCommand : ICommand
{
    const int Width = 424;
    const int Height = 1100;
    const int Margin = 8;

    static readonly Color ink = Color.Parse("#2a203e");
    static readonly Color paper = Color.Parse("#ebdcc1");

    static readonly (string Language, string Words)[] samples =
    [
        ("English", "Psst! I found two coins under the old oak. Or were they in your pocket?"),
        ("German", "Größe, café, señor, maçã: quick brown foxes jump over 13 lazy dogs (50%)."),
        ("Turkish", "Şimdi ağacın altında iki altın buldum. Yoksa cebinde miydi? İyi ki geldin, çığırtkan!"),
        (
            "Russian",
            "Псст! Я нашёл под старым дубом две монеты. Или они были у тебя в кармане? Съешь ещё этих мягких булок."
        ),
        ("Japanese", "ねえ！古い木の下でコインを2枚見つけたよ。きみのポケットから落ちたのかな？"),
        ("Korean", "쉿! 늙은 떡갈나무 아래에서 동전 2개를 찾았어. 네 주머니에서 나온 거야?"),
        ("ChineseSimplified", "嘘！我在老橡树下找到了2枚金币。难道是你口袋里掉的？"),
        ("ChineseTraditional", "噓！我在老橡樹下找到了2枚金幣。難道是你口袋裡掉的？"),
        (
            "Thai",
            "ชู่ว์! ฉัน\u200bเจอ\u200bเหรียญ 2 เหรียญ\u200bใต้\u200bต้น\u200bโอ๊ก\u200bเก่า หรือ\u200bว่า\u200bมัน\u200bอยู่\u200bใน\u200bกระเป๋า\u200bของ\u200bเธอ?"
        ),
        ("Arabic", "هس! وجدت قطعتين (2) من الذهب تحت شجرة البلوط القديمة. أم كانتا في جيبك؟"),
    ];

    public string Usage => "letters FILE.png [ZOOM]   shows all drawn letters, and how each script reads";

    public int Run(string[] words)
    {
        if (words.Length == 0)
            throw new FormatException(Usage);
        var zoom = words.Length > 1 ? ICommand.Number(words[1]) : 1;
        using var game = new Game(new Outside());
        var shot = Offscreen.Draw(
            Width * zoom,
            Height * zoom,
            frame =>
            {
                game.Enter(); // pictures are drawn on a thread of their own
                frame.Background = paper;
                frame.SetCanvas(zoom);
                var y = (float)Height - Margin;
                foreach (var letters in Enum.GetValues<Letters>())
                {
                    Write(letters.ToString(), Letters.SmallBold);
                    Write(string.Join(' ', Alphabet()), letters);
                }
                foreach (var (language, sample) in samples)
                {
                    game.Texts.Language = Language.Find(language)!;
                    Write(game.Texts.Language.OwnName, Letters.SmallBold);
                    Write(sample, Letters.Bold);
                    Write(sample, Letters.Regular);
                    Write(sample, Letters.Small);
                }
                if (y < 0)
                    throw new InvalidOperationException($"The last rows don't fit: add {-y} to {nameof(Height)}.");

                void Write(string sample, Letters letters)
                {
                    var text = new TextPicture(new TextStyle(letters, ink))
                    {
                        Text = sample,
                        MaxWidth = Width - 2 * Margin,
                        IsPlain = true,
                    };
                    y -= text.Size.Y;
                    var corner = frame.Interface.View.Least + new Vector2(Margin, y);
                    text.Draw(frame.Interface, Matrix3x2.CreateTranslation(corner), 0, Look.Plain);
                }
            }
        );
        shot.Save(words[0]);
        return 0;
    }

    /// <summary>All letters and signs of English, of the other Latin scripts, and of Cyrillic.</summary>
    static IEnumerable<char> Alphabet() =>
        Enumerable
            .Range('!', 0x7f - '!')
            .Concat(Enumerable.Range(0xa1, 0x17f - 0xa1))
            .Concat(Enumerable.Range(0x401, 0x51))
            .Select(code => (char)code);
}
