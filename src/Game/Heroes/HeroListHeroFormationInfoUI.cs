using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Ribbons on a card that name the hero's troop, his line-ups for the story and those for the arena.</summary>
public sealed class HeroListHeroFormationInfoUI : Component
{
    /// <summary>Each has a label below it. One for the troop, and one for every line-up there is.</summary>
    public Sprite[] Tags;

    private int used;

    public void InitFormationInfo(long uid)
    {
        used = 0;
        if (Player.TeamOf(uid) is >= 0 and var team)
            Add("RibbonTeam", Wording.Small(Util._T("LOC_HERO_TAG_TEAM"), team + 1));
        for (var row = 0; row < PlayerData.FormationNumber; row++)
        {
            if (PlayerData.StandsIn(Player.FormationSetting, row, uid))
                Add("RibbonPve", Wording.Small(Util._T("LOC_HERO_TAG_PVE"), row + 1));
        }

        for (var row = 0; row < PlayerData.PvpNumber; row++)
        {
            if (PlayerData.StandsIn(Player.PvpFormationSetting, row, uid))
                Add("RibbonPvp", Wording.Small(Util._T("LOC_HERO_TAG_PVP"), row + 1));
        }

        for (var i = 0; i < Tags.Length; i++)
            Tags[i].Node.Active = i < used;
    }

    private void Add(string ribbon, string text)
    {
        var tag = Tags[used++];
        tag.SpriteName = ribbon;
        tag.Node.Children[0].Get<Label>()!.Text = text;
    }
}
