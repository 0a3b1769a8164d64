using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Camp;

/// <summary>What something costs of one good, whether the player has that much, and the way to more when he hasn't.</summary>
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
