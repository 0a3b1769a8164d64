using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>The powers of the land that a new ruler can serve.</summary>
internal static class Forces
{
    public static IReadOnlyList<ForceForceData> ToChoose(Realm realm) => realm.Tables.Get<ForceForceTable>().filter(force => force.CanChoose);
}
