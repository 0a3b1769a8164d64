using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>
/// Technologies that a player has studied. They have an effect only while the player is in a guild. A player can study only one at a time.
/// </summary>
internal sealed class Technologies : RulerPart, IPushed<Technologies>
{
    /// <summary>Id of the effect that shortens studies.</summary>
    private const int StudyTime = 32;

    private readonly Dictionary<int, int> levels = [];
    private int studied;
    private uint ends;

    public override uint Due => ends;

    public IEnumerable<string> Effects => Player.Peek<RulerRecord>().Data.GuildId == 0 ? [] : levels.SelectMany(entry => Row(entry.Key, entry.Value)?.effects ?? []);

    public override void Advance()
    {
        levels[studied] = levels.GetValueOrDefault(studied) + 1;
        studied = 0;
        ends = 0;
    }

    public void Push(Technologies before)
    {
        foreach (var id in levels.Keys.Append(studied).Where(id => id != 0 && !Show(id).Equals(before.Show(id))))
            Player.Push(MessageId.GuildTechUserBuffLevelUpReq, Show(id));
    }

    public GuildTechUserBuffAck Show() => new() { TBuffs = { levels.Keys.Append(studied).Where(id => id != 0).Distinct().Select(Show) } };

    [Answers(MessageId.GuildTechUserBuffReq)]
    private static GuildTechUserBuffAck List(Player player) => player.Get<Technologies>().Show();

    /// <summary>
    /// Starts to study the next level of a technology, if the guild's level is high enough. The player pays coins for the full study time, even if a
    /// bonus shortens it.
    /// </summary>
    [Answers(MessageId.GuildTechUserBuffLevelUpReq)]
    private static TechUserBuff Study(Player player, GuildTechUserBuffLevelUpReq request)
    {
        var guild = Membership.GuildOf(player);
        var own = player.Get<Technologies>();
        var next = own.Row(request.Id, own.levels.GetValueOrDefault(request.Id) + 1) ?? throw new Refusal(ErrorCode.DataError);
        Refusal.Unless(next.IsOpen != 0 && own.studied == 0, ErrorCode.InvalidOperation);
        Refusal.Unless(next.Condition.All(level => guild.Level >= int.Parse(level)), ErrorCode.GuildLvlIsNotEnough);
        player.Pay(CurrencyType.COIN, (uint)(next.CountDown * next.OneSecCost));
        var time = next.CountDown * (1 - Math.Abs(Bonuses.Of(player, StudyTime).Percent));
        own.studied = request.Id;
        own.ends = player.Realm.Now + Math.Max(1, (uint)time);
        return own.Show(request.Id);
    }

    private GuildTechData? Row(int id, int level) => GuildTechTableCustom.findByIDAndLevel(Realm.Tables.Get<GuildTechTable>(), id, level);

    private TechUserBuff Show(int id) => new() { Id = id, Lv = levels.GetValueOrDefault(id), Uptime = id == studied ? ends : 0 };
}
