namespace Hufu.Pages.Siege;

/// <summary>A small card for one of the player's forces: leader, current action, soldiers and provisions.</summary>
public sealed class SiegeTeamCard : Component
{
    public Image HeroIcon;
    public Sprite StateIcon;
    public Sprite TypeIcon;
    public Label TeamIndex;
    public ProgressBar SoldierPro;
    public ProgressBar ProvisionPro;
    public Node SelectTip;
    public Node Mask;

    public WorldWarSceneMyForce? Force { get; private set; }

    /// <summary>Shows a force.</summary>
    /// <param name="isSpent">True to show the card in gray, for example because the force is already on its way to the selected block. Beaten forces
    /// are always gray.</param>
    public void SetTeamInfo(WorldWarSceneMyForce force, bool isInBattle, bool isSpent = false)
    {
        if (force != Force)
        {
            force.ShowLeader(HeroIcon);
            TeamIndex.Text = force.IsLegion ? "" : $"{force.LegionIdOrTeamPos + 1}";
            TypeIcon.SpriteName = LeaderOf(force) is { } hero
                ? Const.GetHeroTypeIconByStar(hero.BaseHeroData.Star, force.AgentSoldierType)
                : Const.GetSoldierTypeName(force.AgentSoldierType);
        }

        var figures = Field.GetMyForceByUid(force.UID);
        Force = force;
        HeroIcon.Gray = isSpent || force.IsBeaten;
        SoldierPro.Value = force.Strength;
        ProvisionPro.Value = Share(force.Food, force.FoodMax);
        if (force.IsBeaten && force.Regrouped > 0)
            StateIcon.SpriteName = "WorldWarSceneAgentRebirth";
        else if (force.IsBeaten)
            StateIcon.SpriteName = "WorldWarSceneAgentDefeated";
        else if (isInBattle || figures is { IsAttacking: true })
            StateIcon.SpriteName = "WorldWarSceneAgentBattle";
        else if (force.IsCart)
            StateIcon.SpriteName = "WorldWarSceneAgentCart";
        else if (force.ForceState == WorldWarSceneForceState.STATE_MOVE || figures is { IsMoving: true })
            StateIcon.SpriteName = "WorldWarSceneAgentMove";
        else
            StateIcon.SpriteName = "WorldWarSceneAgentDefence";
    }

    /// <summary>Enlarges the card if its force is selected, and dims the card if not.</summary>
    public void Mark(bool isSelected)
    {
        const float Enlarged = 1.25f;
        SelectTip.Active = isSelected;
        Mask.Active = !isSelected;
        Node.LocalScale = new Vector3(isSelected ? Enlarged : 1);
    }
}
