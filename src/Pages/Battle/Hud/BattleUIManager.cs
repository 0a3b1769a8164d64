using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>Shows and hides the pages that lie over a battlefield. Each page has its own <see cref="BattleUIType"/>.</summary>
public sealed class BattleUIManager : GoSingleton<BattleUIManager>
{
    /// <summary>The pages in the order of <see cref="BattleUIType"/>.</summary>
    public BattleUIBase[] UIList;

    public void Init(GamePlay battle)
    {
        foreach (var page in UIList)
            page.Init(battle);
    }

    public T GetPage<T>(BattleUIType type)
        where T : BattleUIBase => (T)UIList[(int)type];

    /// <param name="callback">Called when the page has finished opening.</param>
    public void ShowPage(BattleUIType type, Action? callback = null)
    {
        UIList[(int)type].Show();
        CallWhen(type, isShowed: true, callback);
    }

    /// <param name="callback">Called when the page has finished closing.</param>
    public void HidePage(BattleUIType type, Action? callback = null)
    {
        UIList[(int)type].Hide();
        CallWhen(type, isShowed: false, callback);
    }

    public void HideAll()
    {
        foreach (var page in UIList)
            page.Hide();
    }

    private void CallWhen(BattleUIType type, bool isShowed, Action? callback)
    {
        if (callback != null)
            StartTask(Await());

        IEnumerator<Wait> Await()
        {
            while (UIList[(int)type].IsShowed != isShowed)
                yield return Wait.Frame;
            callback();
        }
    }
}
