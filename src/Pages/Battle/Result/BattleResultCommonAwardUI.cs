using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>The amount of one currency or resource that a battle has earned.</summary>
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
