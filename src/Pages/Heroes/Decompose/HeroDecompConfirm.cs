using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>Asks the player again before trained heroes are decomposed. A checkbox turns this question off for the rest of the session.</summary>
public sealed class HeroDecompConfirm : PopupPage
{
    public Node Close;
    public Button Ok;
    public Button Cancal;
    public Toggle CheckBox;

    protected override void _init_()
    {
        LeaveBy(Close);
        Cancal.Click.Set(base.Leave);
        Ok.Click.Set(() => HeroDecompcheck.Send(InitialData as Dictionary<int, LocalHeroDecompData> ?? [], () =>
        {
            Remember();
            MenuManager.Instance.hidePage(PageName, static _ => HeroDecompcheck.Finish());
        }));
    }

    protected override void _prepare_() => CheckBox.Value = true;

    protected override void Leave()
    {
        Remember();
        base.Leave();
    }

    private void Remember() => Player.HeroDecompCheckTips = !CheckBox.Value;
}
