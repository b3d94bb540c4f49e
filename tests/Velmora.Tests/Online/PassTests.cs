using Velmora.Online;

namespace Velmora.Tests.Online;

public sealed class PassTests
{
    [Fact]
    public void A_pass_is_read_however_it_was_copied_and_one_mistake_is_noticed()
    {
        var pass = Pass.New();
        var signs = string.Concat(pass.Groups);
        Assert.Equal(pass.ToString(), Pass.Find($" {pass}\n".ToLowerInvariant())?.ToString());
        Assert.Equal("10VK7-M2QX9-ATB4G-W1Z0F", Pass.Find("louk7 m2qx9 atb4g wizof")?.ToString());
        Assert.Equal("10VK7-M2QX9-ATB4G-W1Z0F", Pass.Find("LOUK7 M2QX9 ATB4G WIZOF")?.ToString());

        for (var place = 0; place < signs.Length; place++)
        {
            foreach (var wrong in Pass.Signs)
                if (wrong != signs[place])
                    Assert.Null(Pass.Find($"{signs[..place]}{wrong}{signs[(place + 1)..]}"));
            if (place > 0 && signs[place] != signs[place - 1])
                Assert.Null(Pass.Find($"{signs[..(place - 1)]}{signs[place]}{signs[place - 1]}{signs[(place + 1)..]}"));
        }
    }
}
