namespace Hufu.Pages.Siege;

/// <summary>The enemies whom the player's forces are fighting. It tells when others have driven one off; his own victories have their report.</summary>
internal sealed class Foes
{
    /// <summary>Whoever fought one of them no longer ago has had a part in his defeat.</summary>
    private const float SecondsOfPart = 12;

    /// <summary>By their numbers on the field.</summary>
    private readonly Dictionary<int, Foe> all = [];

    public void Follow(Following on)
    {
        all.Clear();
        on.Hear(WorldData.Instance.OnWorldWarSceneGetAttackInfos, Meet);
        on.Hear(WorldData.Instance.OnReceiveMultiKillInfo, Forget);
        on.Hear(WorldData.Instance.OnWorldWarSceneChanged, TellOfBeaten);
    }

    private static bool IsStanding(int id) => War.BlockStates.Values.Any(block => block.blockAgents.Exists(agent => agent.AgentId == id));

    /// <summary>A blow strikes the weakest of a lord's forces.</summary>
    private void Meet(List<WorldWarSceneAttackInfo> fights)
    {
        foreach (var fight in fights)
        {
            if (fight is { AttackOnAgent: > 0, Defeated: false }
                && War.GetBlockState(fight.BlockId)?.blockAgents.FindAll(agent => agent.UserName == fight.OpponentName) is [_, ..] opponents)
            {
                var struck = opponents.MinBy(static agent => agent.CurrentHealth);
                all[struck.AgentId] = new Foe(struck.HeroId, fight.OpponentName, fight.AgentId, Time.Now + SecondsOfPart);
            }
        }
    }

    private void Forget(WorldWarMultiKillInfo victory)
    {
        foreach (var (id, foe) in all)
        {
            if (foe.Hero == victory.DeathHero)
                all.Remove(id);
        }
    }

    private void TellOfBeaten()
    {
        foreach (var (id, foe) in all)
        {
            var isStanding = IsStanding(id);
            if (isStanding && Time.Now < foe.End)
                continue;
            all.Remove(id);
            if (!isStanding && War.GetMyForceByUid(foe.Opponent) is { IsBeaten: false } own)
                MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_UI_SIEGE_FOE_GONE", Util.GetNickName(foe.Name), own.TeamName));
        }
    }

    /// <param name="Hero">The card of its leader.</param>
    /// <param name="Name">Its lord's.</param>
    /// <param name="Opponent">The player's force that fought it last.</param>
    /// <param name="End">When its defeat is no longer his concern.</param>
    private readonly record struct Foe(int Hero, string Name, int Opponent, double End);
}
