using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The adventures that a ruler has come upon.</summary>
internal sealed class Adventures : RulerPart
{
    public List<NewAdvEventData> All { get; } = [];
}
