using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>What is seen and heard of somebody who marches: a figure on land, another one on water, and the sound of their going.</summary>
internal sealed class AgentFigure(WorldAgent agent)
{
    public const string Idle = "idle1";
    public const string Run = "run1";

    private Node? model;
    private ClipPlayer? clips;
    private string clip = "";
    private Voice? sound;

    public bool IsOnWater => model != null && model == agent.WaterModel;

    public string Clip => clip;

    /// <summary>Shows the figure for land or water; who has only one keeps it.</summary>
    public void Show(bool isWater)
    {
        var wanted = (isWater ? agent.WaterModel : agent.LandModel) ?? agent.LandModel ?? agent.WaterModel;
        if (wanted == model || wanted == null)
            return;
        Stop();
        model?.Active = false;
        model = wanted;
        model.Active = true;
        clips = model.GetInChildren<ClipPlayer>(includeInactive: true);
    }

    public void Play(string name)
    {
        if (name == clip)
            return;
        clip = name;
        sound?.Stop();
        var steps = IsOnWater ? agent.WaterMoveSound : agent.LandMoveSound;
        sound = name == Run && steps.Length > 0 ? Audio.PlayOn(steps, agent.Node) : null;
        Resume();
    }

    /// <summary>Goes on with the motion of a figure that was hidden.</summary>
    public void Resume()
    {
        if (clip.Length > 0)
            clips?.Play(clip);
    }

    public void Stop()
    {
        sound?.Stop();
        sound = null;
        clip = "";
        clips?.Stop();
    }
}
