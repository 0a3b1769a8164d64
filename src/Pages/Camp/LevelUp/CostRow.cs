using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Camp;

/// <summary>The cost in one resource, whether the player has enough of it, and a button for getting more if they don't.</summary>
public sealed class CostRow : Component
{
    public Sprite Icon;
    public Label Name;
    public Label CostNum;
    public Sprite IsManZu;
    public Button GetWayBtn;

    internal void Show(Good good, bool isShort, string numbers)
    {
        Icon.SpriteName = good.Icon;
        Name.Text = Util._T(good.NameKey);
        CostNum.Text = numbers;
        IsManZu.SpriteName = isShort ? "HeroInfo_NoIcon" : "HeroInfo_OkIcon";
        GetWayBtn.Node.Active = isShort;
        GetWayBtn.Click.Set(good.ShowWays);
    }
}
