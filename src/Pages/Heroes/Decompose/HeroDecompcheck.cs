using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the heroes that are about to be decomposed, grouped by stars, and how many soul stones the player gets for them.</summary>
public sealed class HeroDecompcheck : PopupPage
{
    public const string Page = PAGE_HERO_DECOMP_CHECK;

    private const int MostStars = 5;

    public Node ColliderObject;
    public Node CloseBtn;
    public Button DecompBtn;
    public Label TitleLabel;
    public ScrollView ScrollView;

    /// <summary>The groups for heroes with five, four and three stars, in this order.</summary>
    public HeroDecompcheckGrid[] Groups;

    public Node DecompAward;
    public Label DecompAwardNumber;

    private Dictionary<int, LocalHeroDecompData> selection = [];

    /// <summary>Asks the server to convert the heroes into soul stones. The reply is handled even if the page has been closed.</summary>
    internal static void Send(Dictionary<int, LocalHeroDecompData> heroes, Action done, Action? refused = null)
    {
        var request = new CSHeroBreakDownReq { HeroId = { heroes.Values.Select(static hero => (ulong)hero.Uid) } };
        MenuManager.Instance.Ask(MessageId.CSHeroBreakDownReq, request, done, _ => refused?.Invoke());
    }

    /// <summary>Called when the heroes have been decomposed. Closes the page and informs the list of heroes.</summary>
    internal static void Finish() =>
        MenuManager.Instance.hidePage(Page, static _ => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HEROLIST_DECOMP_CLOSE));

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseBtn);
        DecompBtn.Click.Set(OnClickDecomp);
        TitleLabel.Text = Util._T("LOC_UI_FONT_11105").Split(':', '：')[0];
    }

    protected override void _prepare_()
    {
        selection = InitialData as Dictionary<int, LocalHeroDecompData> ?? [];
        var heroes = selection.Values.Select(static entry => Player.GetHeroByUid(entry.Uid)).OfType<LocalHeroData>()
            .ToLookup(static hero => HeroHeroTable.Instance.findByClass(hero.BaseHeroData.Class)?.Star);
        var top = ScrollView.Panel.ClipSize.Y / 2;
        for (var i = 0; i < Groups.Length; i++)
        {
            Groups[i].Node.LocalPosition = new Vector3(0, top, 0);
            top -= Groups[i].InitItems([.. heroes[MostStars - i]]);
        }

        var stones = selection.Values.Sum(static hero => hero.SoulStone);
        DecompAward.Active = stones > 0;
        DecompAwardNumber.Text = $"{stones}";
        DecompBtn.Disabled = selection.Count == 0;
    }

    protected override void _showEnd()
    {
        ScrollView.InvalidateBounds();
        ScrollView.ResetToStart();
    }

    protected override void Leave()
    {
        SetHeroDecomSound(canPlay: false);
        base.Leave();
    }

    /// <summary>Sets whether the next award page plays the sound for decomposed heroes instead of the usual sound.</summary>
    private static void SetHeroDecomSound(bool canPlay) =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SET_HERO_DECOM_SOUND, new Const.SetHeroDecomSound(canPlay));

    private void OnClickDecomp()
    {
        if (Player.HeroDecompCheckTips && selection.Values.Any(static hero => hero.IsTrain))
        {
            MenuManager.Instance.showPage(PAGE_HERO_DECOMPOSE_CONFIRM, selection);
            return;
        }

        SetHeroDecomSound(canPlay: true);
        Send(selection, Finish, refused: static () => SetHeroDecomSound(canPlay: false));
    }
}
