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
        Assert.Equal(
            pass.ToString(),
            Pass.Find(signs.Replace('1', 'l').Replace('0', 'o').Replace('V', 'u'))?.ToString()
        );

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
