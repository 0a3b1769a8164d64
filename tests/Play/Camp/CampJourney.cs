using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.Pages.Camp;
using Hufu.Pages.Main;
using NetMsg;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Camp;

/// <summary>Base of tests that start a new game in the sample ruler's camp.</summary>
public abstract class CampJourney : IDisposable
{
    private protected readonly PlayedRuler game = new();

    protected CampJourney()
    {
        TutorialSystem.Instance.OnEvent += (_, name, _) => Told.Add(name);
        Go(static places => places.NewCampBtn);
    }

    protected static PlayerData Player => PlayerData.Instance;

    protected static CampUI Page => PlayedGame.Find<CampUI>(PAGE_CAMP);

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    /// <summary>Events that the camp has sent to the tutorial.</summary>
    protected List<string> Told { get; } = [];

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static CampState State(CampType kind) => Player.CampData.CampStates[kind];

    protected static CampUILevelUpInfo? Badge(CampType kind) => Page.BuildingOf(kind).Node.GetInChildren<CampUILevelUpInfo>(includeInactive: true);

    protected static void Keep(string name, int frames = 15)
    {
        PlayedGame.Step(frames);
        PlayedGame.Keep("camp-" + name);
    }

    protected void Go(Func<PlaceButtons, Button> way)
    {
        var button = way(PlayedGame.Find<PlaceButtons>(PAGE_MAIN));
        PlayedGame.Tap(button.Node);
        game.Until(() => button.Disabled);
        game.Settle();
    }

    /// <summary>Changes the ruler's data on the server, and then sends the new state of all buildings to the client.</summary>
    private protected void Arrange(Action<Ruler> change)
    {
        game.World.Arrange(SampleNames.Ruler, ruler =>
        {
            change(ruler);
            for (var kind = CampType.BaseCamp; kind <= CampType.SwapCamp; kind++)
                ruler.Get<CampYard>().Tell(kind);
        });
        game.Settle();
    }

    private protected T Look<T>(Func<Ruler, T> read) => game.World.Look(SampleNames.Ruler, read);

    protected void Tap(Component widget) => Tap(widget.Node);

    protected void Tap(Node node) => game.TapAndSettle(node);

    /// <summary>Taps a building near its foot, where no bubble or badge covers it.</summary>
    protected CampActionBar Select(CampType kind)
    {
        Page.Buttons.HideButtons();
        Tap(Page.BuildingOf(kind).Node.Get<HitArea>()!, upFromFoot: 20);
        Assert.Equal(kind, Page.Buttons.SelectedBuilding);
        return Page.Buttons;
    }

    protected void OpenValley() => Tap(Page.ResourceBtn.Node.Get<HitArea>()!, upFromFoot: 60);

    protected void Back()
    {
        PlayedGame.Escape();
        game.Settle();
    }

    /// <summary>
    /// Checks that a question names the expected price, and answers "yes". A price that is 1 lower is also accepted, because some prices fall while
    /// time passes.
    /// </summary>
    protected void Agree(string key, int price)
    {
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        Assert.True(PlayedGame.Sees(Util.Fill(key, price)) || PlayedGame.Sees(Util.Fill(key, price - 1)), $"The price is not {price}.");
        Tap(PlayedGame.Find<Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);
    }

    /// <summary>Taps a button whose action isn't possible. Checks the notice that appears, and closes it.</summary>
    protected void Refused(Component button, string key, object? value = null)
    {
        Tap(button);
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(Util.Fill(key, value)), $"'{key}' is not said.");
        MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
        game.Settle();
    }

    private void Tap(HitArea area, float upFromFoot)
    {
        PlayedGame.Tap(area.Node.Position.X, area.Node.Position.Y - area.Size.Y / 2 + upFromFoot);
        game.Settle();
    }
}
