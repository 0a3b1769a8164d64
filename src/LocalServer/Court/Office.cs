using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Court;

/// <summary>An office and its rank, as defined in the design tables.</summary>
internal sealed record Office(TitleTitleData Row, TitleRankData Rank)
{
    public uint Id => (uint)Row.ID;

    /// <summary>Whether the office has a limited number of seats, which are filled by elections.</summary>
    public bool IsLimited => Row.NumLimit > 0;

    public static Office Of(Realm realm, uint id) =>
        realm.Tables.Get<TitleTitleTable>().findById((int)id) is { } row && realm.Tables.Get<TitleRankTable>().findByTitle(row.ID) is { } rank
            ? new Office(row, rank)
            : throw new Refusal(ErrorCode.WrongNumber);

    /// <summary>
    /// Returns the id of an office that has the same rank but no seat limit; 0 if there is none. Players who lose their seat in an election get this
    /// office instead.
    /// </summary>
    public uint Fallback(Realm realm) => Rank.Titles.Select(id => Of(realm, (uint)id)).FirstOrDefault(office => !office.IsLimited)?.Id ?? 0;
}
