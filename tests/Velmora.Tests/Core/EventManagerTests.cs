using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Tests.Core;

public sealed class EventManagerTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());
    readonly List<string> news = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_comes_or_goes_while_news_are_told_counts_from_the_next_on()
    {
        EventManager.StartListening("News", Leave);
        EventManager.StartListening("News", Last);
        EventManager.StartListening("News", Last);
        EventManager.TriggerEvent("Nobody listens");
        EventManager.TriggerEvent("News");
        Assert.Equal(["leaves", "last", "last"], news);

        EventManager.StopListening("News", Last);
        EventManager.TriggerEvent("News");
        Assert.Equal(["leaves", "last", "last", "newcomer"], news);

        void Leave()
        {
            news.Add("leaves");
            EventManager.StopListening("News", Leave);
            EventManager.StartListening("News", () => news.Add("newcomer"));
        }

        void Last() => news.Add("last");
    }

    [Fact]
    public void The_destroyed_hear_nothing_more()
    {
        var listener = game.Root.AddChild("Enemy").Add(new Listener(news));
        EventManager.StartListening("News", listener.Hear);
        listener.Object.Destroy();

        EventManager.TriggerEvent("News");

        Assert.Empty(news);
    }

    sealed class Listener(List<string> news) : Component
    {
        public void Hear() => news.Add("heard");
    }
}
