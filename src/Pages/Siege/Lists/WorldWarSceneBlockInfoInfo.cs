using Told = NetMsg.WorldWarSceneBlockAgent;

namespace Hufu.Pages.Siege;

/// <summary>
/// An entry in the list of all troops on a block. A block is a hexagon of the siege's map. The strength of enemies is hidden, except in a mini war (a
/// siege without other players).
/// </summary>
public sealed class WorldWarSceneBlockInfoInfo : Component
{
    private const int LongStreak = 6;
    private const int GreatStreak = 16;

    public Image HeroPaint;
    public Label AgentName;
    public Label TitleLabel;
    public Label LevelLabel;
    public Label MultiKillLabel;
    public Label GuildNameLabel;
    public Label AgentSoldiers;
    public Sprite AgentSoldierTypeSprite;
    public ProgressBar AgentSoldiersProgressBar;
    public Button AttackBtn;

    /// <summary>For a troop that is a cart: shows how many provisions it carries for other troops. Otherwise hidden.</summary>
    public ProgressBar LoadBar;
    public Label LoadLabel;

    public uint AgentId { get; private set; }

    public void Init(Told agent, WorldWarSceneForceType side)
    {
        var isOurs = side == MySide;
        var name = Util.GetNickName(agent.UserName);
        if (!agent.IsCluster && (name.Length == 0 || (IsMiniWar && !isOurs)) && EnemyEnemyTable.Instance.findById((int)agent.HeroId) is { } enemy)
            name = Util._T(enemy.Name1);
        AgentId = agent.AgentId;
        AttackBtn.Node.Active = !isOurs;
        LoadBar.Node.Active = false;
        HeroPaint.Texture = HeadOf((int)agent.HeroId);
        AgentName.Text = Util.Fill(agent.IsCluster ? "LOC_UI_WORLDWARSCENEBLOCKINFOINFO_GUILD" : "LOC_UI_WORLDWARSCENEBLOCKINFOINFO_TROOP", name);
        GuildNameLabel.Text = agent.GuildName.Length > 0 ? agent.GuildName : Util._T("LOC_UI_PLAYERINFOPROPERTYSUCCINT_NOT_JOIN") + Util._T("LOC_UI_FONT_SERIF_LEGION");
        var color = agent.MultiKill switch { >= GreatStreak => "[e44c44]", >= LongStreak => "[ffd141]", _ => "[ffffff]" };
        MultiKillLabel.Text = $"{color}{Util._T("LOC_UI_WORLD_WAR_SCENE_MULTI_KILL_TIP")}{agent.MultiKill}";
        TitleLabel.Text = TitleTitleTable.Instance.findById((int)agent.UserTitle) is { } title ? Util._T(title.TitleName) : "";
        LevelLabel.Text = Wording.Level((int)agent.UserLevel);
        AgentSoldierTypeSprite.SpriteName = Const.GetSoldierTypeName((SoldierType)agent.SoldierType);
        AgentSoldiersProgressBar.Foreground!.SpriteName = BarOf(side);
        (AgentSoldiersProgressBar.Value, AgentSoldiers.Text) =
            isOurs || IsMiniWar ? (Share(agent.CurrentHealth, agent.TotalHealth), $"{agent.CurrentHealth}/{agent.TotalHealth}") : (1, "? ? ? ? ?");
    }

    /// <summary>
    /// Shows a cart. The labels for the owner's guild and number of wins stay empty, because the server doesn't send these values for carts.
    /// </summary>
    public void Init(NetMsg.WorldWarSceneCartAgent cart)
    {
        Init(
            new Told
            {
                AgentId = cart.AgentId,
                UserName = cart.UserName,
                IsCluster = cart.IsCluster,
                CurrentHealth = cart.CurrentHealth,
                TotalHealth = cart.TotalHealth,
                SoldierType = cart.SoldierType,
                UserTitle = cart.UserTitle,
                UserLevel = cart.UserLevel,
                HeroId = cart.HeroId,
            },
            MySide);
        GuildNameLabel.Text = "";
        MultiKillLabel.Text = "";
        LoadBar.Node.Active = true;
        LoadBar.Value = Share(cart.CurrentCartProvisions, cart.TotalCartProvisions);
        LoadLabel.SetPair((int)cart.CurrentCartProvisions, (int)cart.TotalCartProvisions);
    }
}
