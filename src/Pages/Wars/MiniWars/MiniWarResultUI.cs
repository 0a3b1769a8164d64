using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>The result of a mini war, for victories and defeats. All ways to close it lead back to the list of mini wars.</summary>
public sealed class MiniWarResultUI : PopupPage
{
    public Label LevelName;
    public Sprite[] Stars;
    public StarConditions Conditions;
    public PrizeRow? Prizes;
    public Node BackButton;

    protected override void _init_() => LeaveBy(BackButton);

    protected override void _prepare_()
    {
        var result = (MenuHelper.MiniWorldWarResultWrapper)InitialData!;
        Prizes?.Show(award: null);
        foreach (var (place, star) in Stars.Index())
            star.SpriteName = place < int.PopCount(result.StarFlag) ? "StarOn" : "StarOff";
        if (RaidPeripheryLevelTable.Instance.findByCopyId(result.CopyId) is not { } level)
            return;
        LevelName.Text = Util._T(level.Name);
        Conditions.Show(level, (uint)result.StarFlag);
    }

    /// <summary>Waits for the award, which arrives after the end of the war.</summary>
    protected override void Follow(Following on)
    {
        if (Prizes != null)
            on.Handle(MessageId.GiveAward, message => Prizes.Show(message.GetData<GiveAward>()?.Award));
    }

    protected override void _showEnd() => Guiding.Tell(
        Guide.WORLD_WAR, Prizes != null ? Guide.EVENT_MINI_WORLD_WAR_RESULT_UI_SHOW_END : Guide.EVENT_MINI_WORLD_WAR_LOSE_UI_SHOW_END);

    protected override void Leave()
    {
        base.Leave();
        WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(Const.Menu.PAGE_MINI_WORLD_WAR_LIST), isClear: true);
        SiegeEntry.Leave();
    }
}
