using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Pages.Teams;

/// <summary>The formations that fight computer opponents, for example in quests and adventures.</summary>
internal sealed class PveLineUps : LineUps
{
    public override TroopPageType Kind => TroopPageType.PVE;

    public override int Rows => PlayerData.FormationNumber;

    public override string TitleKey => "LOC_UI_TROOP_TITLE_2";

    public override string PurposeKey => "LOC_TROOP_PURPOSE_PVE";

    public override string PurposeIcon => "PlayerResourceTeamRun";

    public override LocalHeroData? At(int row, int place) => Player.FormationSetting[row, place];

    public override void Put(int row, int place, LocalHeroData? hero) => Player.ChangeFormationSetting(row, place, hero);

    public override string NameOf(int row) => Util.GetTeamName(Kind, row);

    /// <summary>
    /// Sends all changed formations. The current one is always sent last, because the server uses the formation that it receives last.
    /// </summary>
    public override void Submit(int shownRow)
    {
        foreach (var row in ChangedRows().Where(static row => row != Player.CurrentFormation))
            NetHelper.SetHeroFormation(row);
        NetHelper.SetHeroFormation(Player.CurrentFormation);
    }
}
