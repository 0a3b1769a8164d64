using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The player's banquets.</content>
public sealed partial class PlayerData
{
    private readonly List<LocalBanquetData> banquets = [];

    /// <summary>Comes after every message about banquets.</summary>
    public Notice OnBanquetChanged { get; } = new();

    public IReadOnlyList<LocalBanquetData> Banquets => banquets;

    /// <summary>The first list of banquets has come.</summary>
    public bool ReqBanquetInfo { get; private set; }

    /// <summary>The city is to celebrate a banquet for the player's new rank, once a rank and season.</summary>
    public bool PlayBanquetSfx { get; set; }

    /// <summary>Where this machine notes the last rank for which it has had fireworks.</summary>
    private string BanquetSfxKey => $"PlayerId{PlayerId}{GetSeasonID()}";

    /// <summary>Whether fireworks are due for the present rank; whoever asks lets them off.</summary>
    public bool TakeBanquetSfx()
    {
        if (!PlayBanquetSfx || Preferences.GetInt(BanquetSfxKey) != RankId)
            return false;
        PlayBanquetSfx = false;
        return true;
    }

    public LocalBanquetData? GetBanquetByUid(ulong uid) => banquets.Find(banquet => banquet.Uid == uid);

    /// <summary>The banquets that still go on.</summary>
    public List<LocalBanquetData> GetBanquetList() => banquets.FindAll(static banquet => banquet.CdTime > 0 && banquet.IsEndBanquet());

    private void OnBanquetInfoAck(NetMessage message)
    {
        if (Util.BodyOf<BanquetInfoAck>(message) is { } reply)
        {
            var listed = reply.Info;
            banquets.RemoveAll(banquet => listed.All(info => info.Uid != banquet.Uid));
            foreach (var info in listed)
                TakeBanquet(info);
        }

        OnBanquetChanged.Raise();
        ReqBanquetInfo = true;
    }

    private void TakeBanquet(BanquetHeros info)
    {
        var banquet = GetBanquetByUid(info.Uid);
        if (banquet == null)
            banquets.Add(banquet = new LocalBanquetData());
        banquet.UpdateBanquet(info);
        if (BanquetBanquetTable.Instance.findById(banquet.BanquetId) is { IsTitleRank: true } row)
            CheckBanquetSfx(row.TitleRank);
    }

    private void CheckBanquetSfx(int rankOfBanquet)
    {
        var key = BanquetSfxKey;
        if (Preferences.Has(key) && Preferences.GetInt(key) == RankId)
        {
            PlayBanquetSfx = false;
        }
        else if (rankOfBanquet == RankId)
        {
            Preferences.Set(key, RankId);
            PlayBanquetSfx = true;
        }
    }
}
