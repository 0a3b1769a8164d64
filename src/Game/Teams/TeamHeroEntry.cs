using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Teams;

/// <summary>
/// A place for a hero in a team. Shows the hero's portrait, or a mark if the place is empty. Layout files create it with the reusable part
/// "hero-small".
/// </summary>
public sealed class TeamHeroEntry : Component
{
    public Sprite Background;
    public Image Icon;
    public Label? NameLabel;
    public Sprite LegionType;
    public Sprite HeroFrame;
    public Node Empty;

    public void InitData(LocalHeroData? hero)
    {
        var card = hero?.BaseHeroData;
        LegionType.Node.Active = card != null;
        Empty.Active = card == null;
        Background.SpriteName = card == null ? "Well" : Const.GetItemBgNameByStar(card.Star);
        HeroFrame.SpriteName = card == null ? "HeroFrame_Empty" : Const.GetTeamHeroFrame(card.Class);
        NameLabel?.Text = card == null ? "" : Util._T(card.Name1);
        Icon.ShowHead(card);
        if (card != null)
            LegionType.SpriteName = Const.GetHeroTypeIconByClass(card.Class);
    }
}
