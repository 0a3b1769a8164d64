using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private readonly List<LocalBanquetData> banquets = [];

    /// <summary>Raised after every message about banquets.</summary>
    public Notice OnBanquetChanged { get; } = new();

    public IReadOnlyList<LocalBanquetData> Banquets => banquets;

    /// <summary>Whether the list of banquets has been received.</summary>
    public bool ReqBanquetInfo { get; private set; }

    /// <summary>Whether the city should show fireworks because the player has reached a new rank. They are shown once per rank and season.</summary>
    public bool PlayBanquetSfx { get; set; }

    /// <summary>Name of the preference that stores the last rank for which fireworks were shown.</summary>
    private string BanquetSfxKey => $"PlayerId{PlayerId}{GetSeasonID()}";

    /// <summary>Returns whether the city must now show the fireworks for the player's new rank. Returns true only once for each rank.</summary>
    public bool TakeBanquetSfx()
    {
        if (!PlayBanquetSfx || Preferences.GetInt(BanquetSfxKey) != RankId)
            return false;
        PlayBanquetSfx = false;
        return true;
    }

    public LocalBanquetData? GetBanquetByUid(ulong uid) => banquets.Find(banquet => banquet.Uid == uid);

    /// <summary>Returns the banquets that haven't ended.</summary>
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
