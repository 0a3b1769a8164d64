using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>One technology of the guild that strengthens the player.</summary>
/// <param name="Id">The technology.</param>
/// <param name="Lv">Its level.</param>
/// <param name="Uptime">Seconds that were left when it was told; they aren't counted down.</param>
public sealed record TechBuffCopy(int Id, int Lv, int Uptime)
{
    private readonly double ends = Timer.CurrentTime + Uptime;

    /// <summary>Seconds until the next level is learned; 0 when nobody studies it.</summary>
    public float Left => (float)Math.Max(0, ends - Timer.CurrentTime);

    public static TechBuffCopy Of(TechUserBuff buff) =>
        new(buff.Id, buff.Lv, (int)Math.Max(0, (Util.ConvertDateTime(buff.Uptime) - Timer.Now).TotalSeconds));
}
