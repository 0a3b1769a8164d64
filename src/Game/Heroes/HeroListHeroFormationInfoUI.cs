/*
 * Fills the ribbons from the front, the troop first, then the PVE and the PVP line-ups, and hides
 * those left over.
 */
using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Ribbons on a hero's card with the names of the hero's troop and line-ups.</summary>
public sealed class HeroListHeroFormationInfoUI : Component
{
    public Sprite[] Tags;

    /// <summary>
    /// Number of ribbons filled so far, and so the index of the next free one.
    /// </summary>
    private int used;

    public void InitFormationInfo(long uid)
    {
        used = 0;
        if (Player.TeamOf(uid) is >= 0 and var team)
            Add(TroopPageType.TEAM, team);
        for (var row = 0; row < PlayerData.FormationNumber; row++)
        {
            if (PlayerData.StandsIn(Player.FormationSetting, row, uid))
                Add(TroopPageType.PVE, row);
        }

        for (var row = 0; row < PlayerData.PvpNumber; row++)
        {
            if (PlayerData.StandsIn(Player.PvpFormationSetting, row, uid))
                Add(TroopPageType.PVP, row);
        }

        for (var i = 0; i < Tags.Length; i++)
            Tags[i].Node.Active = i < used;
    }

    /// <summary>
    /// Needs a free ribbon in Tags for each match, at most 1 + FormationNumber + PvpNumber, and a
    /// Label on the ribbon's first child.
    /// </summary>
    private void Add(TroopPageType type, int row)
    {
        var ribbon = Tags[used++];
        var label = ribbon.Node.Children[0].Get<Label>()!;
        (ribbon.SpriteName, label.Text) = TeamRibbon.Of(type, row);
    }
}
