/*
 * Fills one row of a list with a player's name, state, merit and rank at once, while the portrait
 * follows through a callback that may run after the row has moved on to another entry.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>A row with a player who holds an office or has applied for it. The player's own row is green.</summary>
public sealed class TitleTitlePanelPlayer : Component
{
    public Image HeroHead;
    public Label HeroName;
    public Label HeroState;
    public Label AllGrade;
    public Label HeroRank;

    private TitleInfoPlayer? shown;

    public void InitPlayerData(TitleInfoPlayer entry)
    {
        shown = entry;
        var color = entry.Id == Player.PlayerId ? Verdict.Good : "[FFEEC3]";
        var state = entry.IsCurTitle ? "LOC_UI_FONT_SANS_CITYHALLTITLE_WORK_STATE" : "LOC_UI_FONT_SANS_CITYHALLTITLE_APPLY_STATE";
        HeroName.Text = $"{color}{Util.GetNickName(entry.Name)}[-]";
        HeroState.Text = $"{color}{Util._T(state)}[-]";
        AllGrade.Text = $"{color}{entry.RankVal}[-]";
        HeroRank.Text = $"{color}{entry.Rank}[-]";
        // Keeps the previous entry's portrait from showing beside the new name while the icon
        // loads.
        HeroHead.Enabled = false;
        ResourceManager.getPlayerIcon((int)entry.Icon, head =>
        {
            // Drops a picture that comes too late: the row must still exist and show the very
            // entry that asked.
            if (ReferenceEquals(shown, entry) && !IsDestroyed)
            {
                HeroHead.Texture = head;
                HeroHead.Enabled = head != null;
            }
        });
    }
}
