/*
 * Shows one force's leader, soldiers, food, attack and morale on a card. WorldWarSceneBlockInfoUI
 * calls Init whenever it offers attackers, so a card can change its force.
 */
namespace Hufu.Pages.Siege;

/// <summary>One of the player's forces that could attack the selected enemy.</summary>
public sealed class WorldWarSceneAttackAgent : Component
{
    public Image TeamIcon;
    public Sprite TeamSoldierType;
    public Label TeamIndex;
    public Label AttackLabel;
    public Label MoraleLabel;
    public Label ProvisionsLabel;
    public Label SoldiersLabel;
    public ProgressBar SoldiersPro;
    public ProgressBar ProvisionsPro;

    /// <summary>
    /// The card's click handler reads this at the moment of the click, so it must match the force
    /// shown.
    /// </summary>
    public int AgentId { get; private set; }

    public void Init(WorldWarSceneMyForce force)
    {
        force.ShowLeader(TeamIcon);
        AgentId = force.UID;
        TeamIndex.Text = force.TeamName;
        TeamSoldierType.SpriteName = Const.GetSoldierTypeName(force.AgentSoldierType);
        SoldiersPro.Value = Share(force.Health, force.HealthMax);
        // Food includes the cart's provisions; without a table row, FoodMax falls back to
        // HealthMax.
        ProvisionsPro.Value = Share(force.Food, force.FoodMax);
        AttackLabel.SetNumber(force.Attack);
        MoraleLabel.SetNumber(force.Morale);
        SoldiersLabel.SetPair(force.Health, force.HealthMax);
        ProvisionsLabel.SetPair(force.Food, force.FoodMax);
    }
}
