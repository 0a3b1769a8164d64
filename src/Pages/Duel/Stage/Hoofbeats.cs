using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>The sounds of the two horses. In slow motion the sounds are slower too.</summary>
internal sealed class Hoofbeats
{
    private const string Gallop = "VsDash1";
    private const string Clatter = "VsDash2";
    private const float StrideSeconds = 0.53f;
    private const float NeighPitch = 0.8f;

    /// <summary>
    /// Number of the animation in which the horses slow down. The animations are numbered in the order in which they are played, starting with 0 for
    /// the intro. When the horses slow down, their hooves sound like <see cref="Clatter"/> instead of <see cref="Gallop"/>.
    /// </summary>
    private const int ClatterMove = 4;

    private string SoundName = Gallop;
    private Voice? mSound;
    private Voice? neigh;
    private int indexNum;
    private float mTime;
    private float pitch = 1;

    public bool IsRunning { get; set; }

    /// <summary>Starts the sound of hooves for the heroes' next animation. The first animation, the intro, has no such sound.</summary>
    public void Move()
    {
        var move = indexNum++;
        if (move == 0)
            return;
        if (move == ClatterMove)
            mSound?.Stop();
        mSound = Audio.Play(SoundName = move == ClatterMove ? Clatter : Gallop);
    }

    public void Neigh() => neigh = Audio.Play(Const.SoundEffect.VS_HORSE, pitch: NeighPitch * pitch);

    public void Slow(float scale)
    {
        pitch = scale;
        mSound?.Pitch = scale;
        neigh?.Pitch = NeighPitch * scale;
    }

    public void Stop()
    {
        IsRunning = false;
        mSound?.Stop();
    }

    public void Advance(float seconds)
    {
        if (!IsRunning || (mTime -= seconds) > 0)
            return;
        mTime = StrideSeconds;
        if (pitch == 1)
            Audio.PlayAndForget(SoundName);
        else
            mSound = Audio.Play(SoundName, pitch: pitch);
    }
}
