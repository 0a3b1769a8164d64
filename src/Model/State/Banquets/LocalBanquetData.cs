using Shareproto;

namespace Hufu.Game.State;

/// <summary>A banquet given by the player.</summary>
public sealed class LocalBanquetData
{
    private Countdown end;

    public ulong Uid { get; set; }

    /// <summary>Id of the banquet's row in the design table.</summary>
    public int BanquetId { get; set; }

    public List<BanquetHeroState> Heroes { get; } = [];

    /// <summary>Seconds until the banquet ends.</summary>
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

    /// <summary>
    /// Returns whether the banquet has any guests. Guests who were recruited or have left count too. Despite its name, this method doesn't tell
    /// whether the banquet has ended. The condition is true for every guest, because a guest is either recruited or leaves, but never both.
    /// </summary>
    public bool IsEndBanquet() => Heroes.Exists(static hero => !hero.Got || !hero.Left);
}
