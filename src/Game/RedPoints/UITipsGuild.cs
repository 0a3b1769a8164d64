using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>Red dots for the guild: salary, donations that the player can make, and the yield of cities that the guild holds.</summary>
public sealed class UITipsGuild
{
    private int nextYield = -1;

    public bool IsCanGetSalary { get; private set; }

    public bool IsCanDonate { get; private set; }

    /// <summary>Set by the donation page when the player has seen it. The red dot for donations is then hidden.</summary>
    public bool IsShowDonate { get; set; }

    /// <summary>Whether the player can collect the yield of at least one city that the guild holds.</summary>
    public bool IsOccupancyRankAward { get; private set; }

    /// <summary>Number of cities that the guild holds and whose yield can be collected.</summary>
    public int OccupancyNum { get; private set; }

    /// <summary>
    /// Requests the guild's data, updates the guild's red dots and then calls the callback. After an error, the callback isn't called.
    /// </summary>
    public void UpdateGuildSalary(Action? cb)
    {
        var player = PlayerData.Instance;
        if (player.GuildId == 0)
        {
            IsCanGetSalary = false;
            cb?.Invoke();
            return;
        }

        OpenQuestions.Send(
            new object(),
            static done => NetHelper.send(NetRpc.Create(MessageId.CSQuerySelfGuildInfoReq, OwnGuild.Question, done)),
            answer =>
            {
                if (answer.Error == ErrorCode.NoError && answer.GetData<SCQuerySelfGuildInfoAck>() is { GuildInfo: not null } reply)
                    player.LGData.UpdateMyLegionInfo(reply, () => TakeSalary(player.LGData, cb));
            },
            showsError: false);
    }

    public void UpdateIsDonate(Action? cb)
    {
        IsCanDonate = !IsShowDonate && !Player.LGData.MGuildMemberInfo.mGuildMemberConInfo.Exists(static gift => (int)gift.Type is >= 1 and <= 3);
        UpdateGuildCity(cb);
    }

    public void UpdateGuildCity(Action? cb) => NetHelper.send(NetRpc.Create(MessageId.CSGetOccupyCityInfo, null, (NetMessage answer) =>
    {
        if (Util.BodyOf<SCGetOccupyCityInfo>(answer) is { } reply)
            UpdateGuildCityAwake(reply, cb);
    }));

    public void UpdateGuildCityAwake(SCGetOccupyCityInfo reply, Action? cb)
    {
        IsOccupancyRankAward = false;
        OccupancyNum = 0;
        if (GuildCommonTable.Instance is { NumRows: > 0 } rules && Player.LGData.LegionGuildInfo.legionLevel >= rules.random().OcuppyLv)
            CountYields(reply.Citys);
        cb?.Invoke();
    }

    private void TakeSalary(LegionGuildData guild, Action? cb)
    {
        var info = guild.LegionGuildInfo;
        IsCanGetSalary = (info.SalaryCoin, info.SalaryFoot, info.SalaryGold) != (0, 0, 0) && guild.MGuildMemberInfo.SalaryDayCnt > 0;
        if ((info.SalaryCoin, info.SalaryFoot, info.SalaryGold) == (0, 0, 0))
            UpdateIsDonate(cb);
        else
            cb?.Invoke();
    }

    private void CountYields(IEnumerable<OccupyCityInfo> cities)
    {
        var now = Util.UnixNow;
        var next = long.MaxValue;
        foreach (var city in cities)
        {
            if (WorldFacts.City((int)city.Id) is not { } known || WorldCityLevelDataTable.Instance.find(row => row.Level == known.Level) is not { } level)
                continue;
            var due = city.Lastgettime + (long)level.OutputTime;
            if (city.Lastgettime == 0 || due <= now)
                OccupancyNum++;
            else
                next = Math.Min(next, due);
        }

        IsOccupancyRankAward = OccupancyNum > 0;
        Timer.remove(nextYield);
        if (!IsOccupancyRankAward && next != long.MaxValue)
            nextYield = Timer.once(next - now + 1, static () => MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF));
    }
}
