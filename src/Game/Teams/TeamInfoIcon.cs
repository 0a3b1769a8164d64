/*
 * Fills a hero's portrait from either of two sources: the player's own hero, or bare ids and
 * numbers for a hero the player doesn't own. Both Init methods set HeroData and then share Show,
 * which also handles a missing hero by blanking the texts and using the empty frame.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Teams;

/// <summary>The portrait of a hero, with stars and level. Some layouts also have a bar for the remaining soldiers.</summary>
public sealed class TeamInfoIcon : Component
{
    public Image Icon;
    public Grid StarRoot;
    public Node[] Stars;
    public ProgressBar? HealthBar;
    public Label NameLabel;
    public Label LevelLabel;
    public Sprite LegionType;
    public Sprite HeroFrame;

    /// <summary>Null if the hero doesn't belong to the player.</summary>
    public LocalHeroData? HeroData { get; private set; }

    public void Init(LocalHeroData? hero, float soldierShare)
    {
        HeroData = hero;
        Show(hero?.BaseHeroData, hero?.HeroLevel ?? 0, soldierShare);
    }

    public void Init(ulong heroId, uint level, uint currentSoldiers, uint totalSoldiers)
    {
        // Clears the hero of an earlier Init, so that a reused icon doesn't keep pointing to it.
        HeroData = null;
        Show(HeroHeroTable.Instance.findById((int)heroId), (int)level, TeamLook.Share(currentSoldiers, totalSoldiers));
    }

    private void Show(HeroHeroData? card, int level, float soldierShare)
    {
        Icon.ShowHead(card);
        // With Star 3 the first three nodes are lit. Without a card the comparison with null is
        // false, so all go dark.
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].Active = i < card?.Star;
        // Has to follow the loop, since the layout depends on which stars are active.
        StarRoot.Reposition();
        HealthBar?.Node.Active = card != null;
        HealthBar?.Value = soldierShare;
        NameLabel.Text = card == null ? "" : Util._T(card.Name1);
        LevelLabel.Text = card == null ? "" : $"{level}";
        LegionType.SetSprite(card == null ? "" : Const.GetHeroTypeIconByClass(card.Class));
        HeroFrame.SpriteName = card == null ? "HeroFrameEmpty" : "HeroFrameWithLevel";
    }
}
