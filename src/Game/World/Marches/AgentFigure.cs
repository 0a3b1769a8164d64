using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// Shows a traveller on the map (a <see cref="WorldAgent"/>), with one figure for land and one for water, and plays the sounds of its steps.
/// </summary>
internal sealed class AgentFigure(WorldAgent agent)
{
    public const string Idle = "idle1";
    public const string Run = "run1";

    private Node? model;
    private WorldAgentSpritesAnimation? people;
    private World2dAnimation? pictures;
    private string clip = "";
    private Voice? sound;

    public bool IsOnWater => model != null && model == agent.WaterModel;

    public string Clip => clip;

    /// <summary>Shows the figure for land or water. A traveller with only one figure uses it for both.</summary>
    public void Show(bool isWater)
    {
        var wanted = (isWater ? agent.WaterModel : agent.LandModel) ?? agent.LandModel ?? agent.WaterModel;
        if (wanted == model || wanted == null)
            return;
        Stop();
        model?.Active = false;
        model = wanted;
        model.Active = true;
        people = model.Get<WorldAgentSpritesAnimation>();
        pictures = model.Get<World2dAnimation>();
    }

    public void Play(string name)
    {
        if (name == clip)
            return;
        clip = name;
        sound?.StopAndForget();
        var steps = IsOnWater ? agent.WaterMoveSound : agent.LandMoveSound;
        sound = name == Run && steps.Length > 0 ? Audio.PlayOn(steps, agent.Node) : null;
        Resume();
    }

    /// <summary>Resumes the animation after the figure was hidden.</summary>
    public void Resume()
    {
        if (clip.Length == 0)
            return;
        people?.Play(clip);
        pictures?.Play(clip);
    }

    public void Stop()
    {
        sound?.StopAndForget();
        sound = null;
        clip = "";
        people?.Stop();
    }
}
