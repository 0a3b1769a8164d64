/*
 * Turns one fight record into texts and sprites: attack or defence together with the result picks
 * the message, and the sign of the rank change picks the tag beside the number.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Pages.Arena;

/// <summary>One attack or defence: the opponent, the result, and the change in rank.</summary>
public sealed class PvpRecordEntry : Component
{
    public Sprite RankResultTag;
    public Sprite TypeTag;
    public Sprite ResultTag;
    public Label RankResult;
    public Label ResultMsg;
    public Label PlayerName;
    public Label Level;
    public Label TimeDate;
    public Label TimeDetail;
    public Image Icon;
    public Node RankNoChange;

    public void InitData(ArenaRecordInfo record)
    {
        PlayerName.Text = Util.GetNickName(record.Opponentname);
        Level.Text = Wording.Level((int)record.Opponentlevel);
        // The id is first looked up with CardOf, and the class of the card found is used. If no
        // card is found, the id itself serves as the class.
        Icon.Texture = ResourceManager.getHeroIconByClass(PvpEnemyEntry.CardOf((int)record.Heroclassid)?.Class ?? (int)record.Heroclassid);
        ResultMsg.Text = Util._T((record.Isattack, record.Isvictory) switch
        {
            (true, true) => "LOC_UI_PVP_RECORD_WIN",
            (true, false) => "LOC_UI_PVP_RECORD_LOSE",
            (false, true) => "LOC_UI_PVP_RECORD_DEFEND_WIN",
            (false, false) => "LOC_UI_PVP_RECORD_DEFEND_LOSE",
        });
        ResultTag.SpriteName = record.Isvictory ? "PVP_Win" : "PVP_Defeat";
        TypeTag.SpriteName = record.Isattack ? "FightMark" : "PVP_Defense";
        // Rank holds the signed change, not a position. A value of 3 shows "3" with PVP_Up, -3
        // shows "3" with PVP_Drop, and 0 hides the tag and shows RankNoChange instead.
        RankNoChange.Active = record.Rank == 0;
        RankResultTag.Node.Active = record.Rank != 0;
        RankResultTag.SpriteName = record.Rank > 0 ? "PVP_Up" : "PVP_Drop";
        RankResult.Text = record.Rank == 0 ? "" : $"{Math.Abs(record.Rank)}";
        TimeDate.Text = Wording.Date(record.Time);
        TimeDetail.Text = Util.GetTime(record.Time);
    }
}
