using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Levels;

/// <summary>Shows a random tip each time it appears.</summary>
public sealed class LoadingScreenTip : Component
{
    public Label TipLabel;

    protected override void OnEnable()
    {
        if (TipsLoadingTable.Instance.NumRows > 0)
            TipLabel.Text = LocalizationManager.text(TipsLoadingTable.Instance.random().Tip);
    }
}
