using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>How much of one currency or store a battle has brought.</summary>
public sealed class BattleResultCommonAwardUI : Component
{
    public Label Name;
    public Label Value;

    public void init(AwardItemType type, int num)
    {
        Name.Text = Util.sGetPropertyName(type);
        Value.Text = $"+{num}";
    }
}
