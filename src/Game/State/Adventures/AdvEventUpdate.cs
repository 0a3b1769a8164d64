namespace Hufu.Game.State;

/// <summary>What goes with "on_advanture_add_event": the event that an inquiry has found, if there is one.</summary>
public sealed class AdvEventUpdate(AdvantureDataNew.EventData? data) : EventArgs
{
    public AdvantureDataNew.EventData? data = data;
}
