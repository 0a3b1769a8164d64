using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Court;

/// <summary>What the tables say about one office.</summary>
internal sealed record Office(TitleTitleData Row, TitleRankData Rank)
{
    public uint Id => (uint)Row.ID;

    /// <summary>It has so few seats that it is filled by elections.</summary>
    public bool IsLimited => Row.NumLimit > 0;

    public static Office Of(Realm realm, uint id) =>
        realm.Tables.Get<TitleTitleTable>().findById((int)id) is { } row && realm.Tables.Get<TitleRankTable>().findByTitle(row.ID) is { } rank
            ? new Office(row, rank)
            : throw new Refusal(ErrorCode.WrongNumber);

    /// <summary>The office of the same rank that is open to all.</summary>
    public uint Fallback(Realm realm) => Rank.Titles.Select(id => Of(realm, (uint)id)).FirstOrDefault(office => !office.IsLimited)?.Id ?? 0;
}
