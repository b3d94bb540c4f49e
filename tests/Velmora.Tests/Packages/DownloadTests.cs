using System.Diagnostics;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Interface;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Packages;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.Tests.Packages;

/// <summary>Tests a small copy of the game, which fetches worlds from a server inside it.</summary>
public sealed class DownloadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Preferences stored;
    readonly Wire wire;
    Game? game;

    public DownloadTests()
    {
        stored = Preferences.Open(Path.Combine(folder, "preferences.db"));
        wire = new Wire(new ServerWithin(null, new SetClock(), "", static _ => { }));
        Start();
    }

    /// <summary>A connection that can damage what it carries.</summary>
    sealed class Wire(ServerWithin server) : DelegatingHandler(server)
    {
        public Func<byte[], byte[]>? Spoil { get; set; }

        /// <summary>What a file waits for on its way.</summary>
        public Task Delay { get; set; } = Task.CompletedTask;

        /// <summary>What the answer about the toy world's size waits for.</summary>
        public Task DelayOfToySize { get; set; } = Task.CompletedTask;

        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            var answer = await base.SendAsync(request, cancel);
            if (request.Method == HttpMethod.Get)
                await Delay.WaitAsync(cancel);
            else if (request.RequestUri!.AbsolutePath.EndsWith("toybundle"))
                await DelayOfToySize.WaitAsync(cancel);
            if (request.Method == HttpMethod.Get && Spoil is { } spoil)
                answer.Content = new ByteArrayContent(spoil(await answer.Content.ReadAsByteArrayAsync(cancel)));
            return answer;
        }
    }

    static AssetBundleManager Packages => AssetBundleManager.Instance;
    static ScreenDownloadContent Question => ScreenDownloadContent.Instance;
    static bool IsToyThere => Packages.IsBundleCached(BundleName.Toy);
    string File => Path.Combine(folder, "toybundle");

    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(
            new Outside
            {
                Preferences = stored,
                Packages = [],
                Pictures = PictureBook.Always,
                Sounds = SoundBook.LoadInstalled([]),
                Web = Web.Online(() => wire),
            }
        );
        ScreenManager.Instance.Show(ScreenIngame.Instance);
    }

    void Wait(double seconds)
    {
        for (var steps = seconds * GameTime.StepsPerSecond; steps > 0; steps--)
        {
            game!.Step();
            if (game.Outside.Web.IsWaiting)
                Thread.Sleep(1);
        }
    }

    void WaitUntil(Func<bool> condition)
    {
        var waited = Stopwatch.StartNew();
        while (waited.Elapsed.TotalSeconds < 30 && !condition())
        {
            Wait(0.1);
            Thread.Sleep(1);
        }
        Assert.True(condition());
    }

    [Fact]
    public void Who_has_fetched_a_world_goes_on_and_has_it_at_the_next_start()
    {
        var hasSetOut = false;
        Assert.False(Packages.CheckIfBundleIsCachedAndAskToDownload(BundleName.Toy, () => hasSetOut = true));
        Wait(0.5);
        Question.ButtonDownload();
        Question.ButtonDownload();
        WaitUntil(() => hasSetOut);
        Assert.True(game!.Pictures.Has("felt/cloth-0"));
        Assert.Contains("world_toy_level_intro", game.Outside.Sounds.Clips);
        Assert.True(Packages.CheckIfBundleIsCachedAndAskToDownload(BundleName.Toy, () => Assert.Fail()));
        Assert.False(Question.IsShown);

        Start();
        WaitUntil(() => IsToyThere);
        var bytes = System.IO.File.ReadAllBytes(File);
        bytes[^1] ^= 1;
        System.IO.File.WriteAllBytes(File, bytes);
        Start();
        Wait(1);
        Thread.Sleep(200);
        Wait(0.1);
        Assert.False(IsToyThere);
    }

    /// <summary>The size is also the most that the download may bring.</summary>
    [Fact]
    public void A_size_that_comes_late_is_not_taken_for_that_of_another_world()
    {
        var late = new TaskCompletionSource();
        wire.DelayOfToySize = late.Task;
        Question.Ask([BundleName.Toy], static () => { });
        Wait(0.5);
        Question.ButtonClose();
        Wait(0.5);
        Question.Ask([BundleName.Music], static () => { });
        WaitUntil(() => Size().Contains("mb"));
        var size = Size();
        late.SetResult();
        WaitUntil(() => !game!.Outside.Web.IsWaiting);
        Wait(0.1);
        Assert.Equal(size, Size());

        static string Size() =>
            string.Concat(Question.contentScreen.FindAll<Label>().Select(static label => label.Text));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("longer than announced")]
    [InlineData("another file")]
    [InlineData("gone in the middle")]
    public void What_is_damaged_on_the_way_is_refused_whole(string damage)
    {
        wire.Spoil = bytes =>
            damage switch
            {
                "cut off" => bytes[..^1],
                "longer than announced" => [.. bytes, 0],
                "another file" => "<html>"u8.ToArray(),
                _ => throw new IOException(damage),
            };
        Packages.CheckIfBundleIsCachedAndAskToDownload(BundleName.Toy, () => Assert.Fail());
        Wait(0.5);
        Question.ButtonDownload();
        WaitUntil(() => ScreenPopup.Instance.IsShown);
        Wait(3);
        Assert.False(IsToyThere || Question.IsShown || System.IO.File.Exists(File));
    }

    [Fact]
    public void A_download_that_takes_too_long_can_be_cancelled_and_begun_anew()
    {
        var line = new TaskCompletionSource();
        wire.Delay = line.Task;
        Packages.CheckIfBundleIsCachedAndAskToDownload(BundleName.Toy, () => Assert.Fail());
        Wait(0.5);
        Question.ButtonDownload();
        Question.ButtonCancelDownload();
        Question.ButtonClose();
        Assert.True(Question.IsShown);
        Assert.Null(Question.FirstForKeys);

        for (var steps = AssetBundleManager.secondsToTimeoutDownload * GameTime.StepsPerSecond; steps > 0; steps--)
            game!.Step();
        Assert.Equal("CancelDownload", Question.FirstForKeys!.Name);
        Question.ButtonCancelDownload();
        WaitUntil(() => ScreenPopup.Instance.IsShown && !Question.IsShown);
        ScreenPopup.Instance.ButtonOk();
        line.SetResult();
        Wait(1);
        Assert.False(IsToyThere);

        var hasSetOut = false;
        Packages.CheckIfBundleIsCachedAndAskToDownload(BundleName.Toy, () => hasSetOut = true);
        Wait(0.5);
        Question.ButtonDownload();
        WaitUntil(() => hasSetOut);
    }

    /// <summary>Beneath the message there mustn't be a question that he hasn't asked for.</summary>
    [Fact]
    public void Who_wants_all_worlds_without_a_line_only_reads_that_there_is_none()
    {
        ScreenManager.Instance.Open<ScreenDownloads>();
        Wait(1);
        Addresses.Instance.Server = "https://shared.example/";
        ScreenDownloads.Instance.ButtonDownloadAllContent();
        Wait(1);
        Assert.Same(ScreenPopup.Instance, ScreenManager.Instance.currentScreen);
        Assert.False(Question.IsShown);
    }

    [Theory]
    [InlineData(1_572_864L, "1.5mb")]
    [InlineData(184 * 1024L, "0.18mb")]
    [InlineData(0L, "0mb")]
    [InlineData(null, "(?)")]
    public void Sizes_are_told_in_megabytes(long? bytes, string text) =>
        Assert.Equal(text, ScreenDownloadContent.SizeText(bytes));

    public void Dispose()
    {
        game?.Dispose();
        stored.Dispose();
        wire.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(0, new BundleName[0])]
    [InlineData(1, new[] { BundleName.Toy })]
    [InlineData(2, new[] { BundleName.Toy, BundleName.Music })]
    public void A_built_stage_needs_the_packages_of_all_worlds_up_to_its_own(int contentLevel, BundleName[] needed) =>
        Assert.Equal(needed, AssetBundleManager.GetRequiredBundlesWorkshop(contentLevel));
}
