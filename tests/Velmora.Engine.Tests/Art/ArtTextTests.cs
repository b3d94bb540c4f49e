/*
 * Checks how ArtText.Parse reads the text that describes a sheet of pictures. One test passes a
 * correct text and compares the resulting pictures, clips and colours by value. The other passes a
 * text with a mistake in nearly every row and compares the whole message of the single
 * FormatException that comes back. Both call the parser directly, without loading any pixels.
 */
using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Tests.Art;

public class ArtTextTests
{
    [Fact]
    public void A_sheets_text_says_where_pictures_lie_and_how_clips_run()
    {
        var text = ArtText.Parse(
            "art/mole",
            """
            // Strikes all around, then catches its breath.
            picture alert 1 2 48 40   24 39.5   // feet
            picture panel 50 2 24 24  12 12  slice 9 8 7 6

            clip Idle loop           alert 0.5, panel 0.25
            clip Attack then Idle    alert 0.1, panel 0.135 call:Strike x 2 y -4
            clip Show smooth         panel 0.1 scale 0.2 0.4 alpha 0, panel 0.25 turn 30 flash 1
            colors Golden            Berry Gold, #102030 #405060
            """
        );

        // The numbers after a name are the area and then the foot point, and the four after slice
        // keep their order as margins. The trailing // comment on the first row leaves no trace.
        Assert.Equal(
            [
                new ArtPicture("alert", new PixelArea(1, 2, 48, 40), new Vector2(24, 39.5f)),
                new ArtPicture("panel", new PixelArea(50, 2, 24, 24), new Vector2(12)) { Slice = new(9, 8, 7, 6) },
            ],
            text.Pictures
        );
        var (idle, attack, show) = (text.Clips[0], text.Clips[1], text.Clips[2]);
        // 0.5 and 0.25 add up to 0.75 without rounding, so the exact comparison of floats holds.
        Assert.True(idle is { Loops: true, Next: null, Seconds: 0.75f });
        Assert.True(attack is { Loops: false, Next: "Idle" });
        Assert.Equal(
            new ClipStep("panel", 0.135f, Pose.Rest with { Shift = new Vector2(2, -4) }, "Strike"),
            attack.Steps[1]
        );
        Assert.True(show.IsSmooth);
        // What a step leaves out keeps its resting value. The first step names only scale and
        // alpha, so turn and flash are 0. The second names turn and flash, so scale is one and
        // alpha is 1.
        Assert.Equal(new Pose(Vector2.Zero, new Vector2(0.2f, 0.4f), 0, 0, 0), show.Steps[0].Pose);
        Assert.Equal(new Pose(Vector2.Zero, Vector2.One, 30, 1, 1), show.Steps[1].Pose);
        // The comma separates pairs, and both names and hex colours are kept as they were written.
        Assert.Equal([("Berry", "Gold"), ("#102030", "#405060")], text.Colors[0].Pairs);
    }

    [Fact]
    public void Every_mistake_is_named_with_its_row_and_a_way_out()
    {
        var mistake = Assert.Throws<FormatException>(() =>
            ArtText.Parse(
                "art/mole",
                """
                picture rest 0 0 48 48  24 47
                picture rest 0 0 48 48  24 47
                pictur alert 0 0 48 48  24 47
                picture panel 0 0 48
                clip Attack   rset 0.1
                clip Hide then Atack   rest 0.1 aplha 0
                clip Hide then Atack   rest 0.1
                clip Idle loop   rest 0
                clip Move   rest 0.1 rest 0.1
                picture panel 0 0 48 48  24 47, slice 1 1 1 1
                colors Golden   #102030 #405060
                colors Golden   #102030 #708090
                """
            )
        );

        // Rows count from 1 and the parser goes on after a mistake, so one run reports them all.
        // Rows 5 and 7 come last because names of pictures and clips are looked up only after all
        // rows are read, which lets a clip refer to something further down. Row 6 is dropped for
        // its "aplha", so row 7 may use the name Hide again.
        Assert.Equal(
            """
            art/mole, row 2: There is a picture "rest" above. Give this one another name.
            art/mole, row 3: Nothing here is called "pictur": picture, clip, particles, colors, page, painted. Did you mean "picture"?
            art/mole, row 4: Here should stand a number.
            art/mole, row 6: Nothing here is called "aplha": x, y, scale, turn, alpha, flash, call:Name. Did you mean "alpha"?
            art/mole, row 8: Idle would loop without taking any time. Give a step some seconds.
            art/mole, row 9: Nothing here is called "rest": x, y, scale, turn, alpha, flash, call:Name.
            art/mole, row 10: Here should stand slice, drawn or page.
            art/mole, row 12: There are colours "Golden" above. Give these another name.
            art/mole, row 5: Attack shows "rset", but there is no such picture. Did you mean "rest"?
            art/mole, row 7: Hide goes on to "Atack", but there is no such clip. Did you mean "Attack"?
            """,
            mistake.Message
        );
    }
}
