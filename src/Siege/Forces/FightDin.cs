/*
 * Polls for attacking forces in the camera's view and keeps one looping voice in din until a poll
 * finds none.
 */
namespace Hufu.SiegeField;

/// <summary>Plays the noise of battle while a fight is visible. It is quieter in the view from above.</summary>
internal sealed class FightDin(WorldWarSceneController field)
{
    private const string Name = "battle_sounds_2";
    private const float FromNear = 0.3f;
    private const float FromAbove = 0.15f;
    private const double SecondsBetweenLooks = 0.5;
    private const float SecondsOfEnd = 1;

    private Voice? din;
    private double nextLook;

    public bool IsHeard => din is { IsPlaying: true, Volume: > 0 };

    public void Update()
    {
        if (Time.Now < nextLook)
            return;
        nextLook = Time.Now + SecondsBetweenLooks;
        if (!IsAnybodyFighting())
        {
            End();
            return;
        }

        // Keeps the voice of an earlier check, so the noise doesn't restart; if Play returned
        // null, the next check tries again.
        din ??= Audio.Play(Name);
        din?.Loops = true;
        // Set again at each check, so a change of view can take half a second to be heard.
        din?.Volume = field.CameraController.Level > 0 ? FromAbove : FromNear;
    }

    public void End()
    {
        din?.Stop(SecondsOfEnd);
        // Otherwise the next fight would reuse the stopped voice.
        din = null;
    }

    private bool IsAnybodyFighting() =>
        field.Garrisons.Standing.Values.Any(IsFightingInSight) || field.MyForces.Values.Any(IsFightingInSight);

    private bool IsFightingInSight(WorldWarSceneForce force) => force.IsAttacking && field.CameraController.Seeable(force.Flag.Position);
}
