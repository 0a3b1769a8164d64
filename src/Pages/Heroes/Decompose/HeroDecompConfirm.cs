using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>Asks once more before heroes are taken apart who have been trained. With its box ticked it does not come again in this session.</summary>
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
