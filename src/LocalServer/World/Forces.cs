using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>The countries that a new player can join.</summary>
internal static class Forces
{
    public static IReadOnlyList<ForceForceData> ToChoose(Realm realm) => realm.Tables.Get<ForceForceTable>().filter(force => force.CanChoose);
}
