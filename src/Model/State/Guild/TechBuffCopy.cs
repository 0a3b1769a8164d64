using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A guild technology that gives bonuses to the player's heroes.</summary>
/// <param name="Id">Id of the technology.</param>
/// <param name="Lv">Level of the technology.</param>
/// <param name="Uptime">Seconds from the server's message until the technology reaches its next level. <see cref="Left"/> is the time that remains
/// now.</param>
public sealed record TechBuffCopy(int Id, int Lv, int Uptime)
{
    private readonly double ends = Timer.CurrentTime + Uptime;

    /// <summary>Seconds until the technology reaches the next level; 0 if it isn't being researched.</summary>
    public float Left => (float)Math.Max(0, ends - Timer.CurrentTime);

    public static TechBuffCopy Of(TechUserBuff buff) => new(buff.Id, buff.Lv, (int)Math.Max(0, Util.GetLeftTime(buff.Uptime)));
}
