using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>A building of the camp. Reads its current state from <c>PlayerData</c> and the facts about its levels from the tables.</summary>
internal readonly record struct House(CampType Kind)
{
    private const int FreeBuilders = 2;

    public static House Base => new(CampType.BaseCamp);

    public static House Barrack => new(CampType.BarrackCamp);

    public static LocalCampData Camp => Player.CampData;

    /// <summary>Whether all upgrade slots are in use, according to the last state received from the server.</summary>
    public static bool AreBuildersBusy
    {
        get
        {
            var busy = 0;
            foreach (var state in Camp.CampStates.Values)
                busy += (int)state.LeftTime > 0 ? 1 : 0;
            var builders = FreeBuilders;
            if (IsSlotOpen(3))
                builders++;
            if (IsSlotOpen(4))
                builders++;
            return busy >= builders;
        }
    }

    public CampState? State => Camp.CampStates.TryGetValue(Kind, out var state) ? state : null;

    public int Level => (int)(State?.Level ?? 0);

    /// <summary>Seconds until the upgrade is finished.</summary>
    public int LeftTime => Camp.GetLeftTime(Kind);

    public bool IsRising => LeftTime >= 1;

    public CampCampData? Facts => CampCampTable.Instance.findById((int)Kind);

    public string Name => Facts is { } facts ? Util._T(facts.Name) : "";

    /// <summary>
    /// The table row of the current level, which also has the cost of the next level. Null for a building that players can't upgrade.
    /// </summary>
    public ICampLevelData? Row => RowAt(Level);

    /// <summary>The table row of the next level; null at the highest level.</summary>
    public ICampLevelData? Next => RowAt(Level + 1);

    /// <summary>The player level needed to upgrade the headquarters. Only meaningful if this building is the headquarters.</summary>
    public int RequiredPlayerLevel => CampBaseTable.Instance.findByLevel(Level)?.RequireLevel ?? 0;

    public bool IsHeldByBase => Kind != CampType.BaseCamp && Level >= Base.Level;

    public bool IsHeldByRuler => Kind == CampType.BaseCamp && Player.PlayerLevel < RequiredPlayerLevel;

    /// <summary>
    /// Whether an upgrade is allowed by the required levels and the player's resources. Doesn't check whether there is a next level or a free
    /// builder.
    /// </summary>
    public bool IsReady
    {
        get
        {
            if (Row is not { } row || IsHeldByBase || IsHeldByRuler)
                return false;
            foreach (var good in Good.All)
            {
                if (good.Held < good.CostOf(row))
                    return false;
            }

            return true;
        }
    }

    /// <summary>Id of the notification that the operating system shows when the upgrade is finished.</summary>
    public int PushId => Kind is >= CampType.BaseCamp and <= CampType.IronCamp ? (int)Kind + 4 : 0;

    public static bool IsSlotOpen(int slot) => slot <= FreeBuilders || Player.PlayerAttributeData.GetUserAttrValue(
        slot == 3 ? USER_ATTR.SVR_FOREVER_CAMP_BUILDING_UPGRADE_POS_3 : USER_ATTR.SVR_FOREVER_CAMP_BUILDING_UPGRADE_POS_4) == 1;

    private ICampLevelData? RowAt(int level) => Kind switch
    {
        CampType.BaseCamp => CampBaseTable.Instance.findByLevel(level),
        CampType.MarketCamp => CampMarketTable.Instance.findByLevel(level),
        CampType.FarmlandCamp => CampFarmlandTable.Instance.findByLevel(level),
        CampType.BarrackCamp => CampBarrackTable.Instance.findByLevel(level),
        CampType.ArmoryCamp => CampArmoryTable.Instance.findByLevel(level),
        CampType.WoodCamp => CampWoodTable.Instance.findByLevel(level),
        CampType.StoneCamp => CampStoneTable.Instance.findByLevel(level),
        CampType.IronCamp => CampIronTable.Instance.findByLevel(level),
        _ => null,
    };
}
