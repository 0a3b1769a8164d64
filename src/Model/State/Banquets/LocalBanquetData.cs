using Shareproto;

namespace Hufu.Game.State;

/// <summary>One banquet that the player gives.</summary>
public sealed class LocalBanquetData
{
    private Countdown end;

    public ulong Uid { get; set; }

    /// <summary>The banquet's row.</summary>
    public int BanquetId { get; set; }

    public List<BanquetHeroState> Heroes { get; } = [];

    /// <summary>Seconds until the banquet is over.</summary>
    public int CdTime
    {
        get => end.Left;
        set => end = Countdown.Of(value);
    }

    public void UpdateBanquet(BanquetHeros info)
    {
        Uid = info.Uid;
        BanquetId = (int)info.BanquetId;
        CdTime = (int)info.LeftTime;
        Heroes.Clear();
        for (var i = 0; i < info.Heros.Count; i++)
            Heroes.Add(new BanquetHeroState((int)info.Heros[i], info.Banquet.ElementAtOrDefault(i), info.Left.ElementAtOrDefault(i)));
    }

    /// <summary>Some guest is still to be won or still there.</summary>
    public bool IsEndBanquet() => Heroes.Exists(static hero => !hero.Got || !hero.Left);
}
