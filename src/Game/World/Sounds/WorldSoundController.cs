using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// A place on the map that makes a sound. If several places have the same sound, only the nearest one is heard. Places further away than <see
/// cref="Distance"/> are silent.
/// </summary>
public sealed class WorldSoundController : Component
{
    /// <summary>
    /// Fade-out time in seconds. When another place with the same sound becomes the nearest one, the sound fades out at the old place and starts at
    /// the new one.
    /// </summary>
    private const float HandOverSeconds = 0.8f;

    private static readonly Dictionary<string, Kind> kinds = [];

    private Kind? kind;

    public string SoundName { get; set; } = "";

    public float Distance { get; set; }

    /// <summary>Whether the sound moves along with its node.</summary>
    public bool IsMoveFollowTrans { get; set; }

    /// <summary>
    /// The sound, if it is playing at this place. Null if this place is silent, for example because a nearer place plays the same sound.
    /// </summary>
    public Voice? Voice => kind?.Chosen == this ? kind.Voice : null;

    protected override void OnEnable()
    {
        if (!kinds.TryGetValue(SoundName, out kind))
            kind = kinds[SoundName] = new Kind();
        kind.Places.Add(this);
    }

    protected override void OnDisable()
    {
        if (kind!.Chosen == this)
            kind.MoveTo(null);
        kind.Places.Remove(this);
    }

    /// <summary>
    /// Plays the sound at the place that is nearest to the listener. All places with the same sound are in one list. Only the first place in the list
    /// searches for the nearest one, so that there is only one search per frame. While the world's camera is switched off, the sound doesn't change
    /// to another place.
    /// </summary>
    protected override void OnUpdate()
    {
        if (kind!.Places[0] != this)
            return;
        if (WorldCameraController.Instance is not { } camera || AudioManager.Existing is not { } listener)
            kind.MoveTo(null);
        else if (camera.WorldCamera.IsRunning)
            kind.MoveTo(kind.NearestTo(listener.Node.Position));
    }

    private Voice? Play() => IsMoveFollowTrans ? Audio.PlayOn(SoundName, Node) : Audio.PlayAt(SoundName, Node.Position);

    private sealed class Kind
    {
        public List<WorldSoundController> Places { get; } = [];

        public WorldSoundController? Chosen { get; private set; }

        public Voice? Voice { get; private set; }

        public WorldSoundController? NearestTo(Vector3 listener)
        {
            WorldSoundController? nearest = null;
            var least = float.MaxValue;
            foreach (var place in Places)
            {
                var distance = Vector3.DistanceSquared(place.Node.Position, listener);
                if (distance < place.Distance * place.Distance && distance < least)
                {
                    nearest = place;
                    least = distance;
                }
            }

            return nearest;
        }

        public void MoveTo(WorldSoundController? place)
        {
            if (place == Chosen && Voice != null)
                return;
            Voice?.StopAndForget(place == null ? 0 : HandOverSeconds);
            Chosen = place;
            Voice = place?.Play();
        }
    }
}
