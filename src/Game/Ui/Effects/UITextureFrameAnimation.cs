using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Plays an animation whose frames are arranged in rows in a single picture. The first frame is at the lower left.</summary>
public sealed class UITextureFrameAnimation : Component
{
    private Image? uiComponent;
    private bool isPlaying;
    private int currentFrame;
    private float timer;

    public int framesPerSecond { get; set; }

    public bool loop { get; set; }

    /// <summary>Width of one frame in pixels.</summary>
    public int frameWidth { get; set; }

    public int frameHeight { get; set; }

    public Texture? image
    {
        get => Widget?.Texture;
        set => Widget?.Texture = value;
    }

    private Image? Widget => uiComponent ??= Node.Get<Image>();

    public void Play()
    {
        isPlaying = image != null && frameWidth > 0 && frameHeight > 0;
        if (!isPlaying)
            Log.Error("UITextureFrameAnimation is missing required component(s)!");
    }

    public void Pause() => isPlaying = false;

    public void Stop()
    {
        isPlaying = false;
        currentFrame = 0;
        timer = 0;
    }

    /// <summary>Gives the widget the proportions of a frame, so that the animation isn't distorted.</summary>
    /// <param name="source"><c>ByWidth</c> keeps the width and changes the height. <c>ByHeight</c> keeps the height and changes the width.</param>
    public void SetAspectRatio(KeepAspect source)
    {
        if (Widget is not { } widget || frameWidth <= 0 || frameHeight <= 0)
            return;
        if (source == KeepAspect.ByHeight)
            widget.Width = widget.Height * frameWidth / frameHeight;
        else if (source == KeepAspect.ByWidth)
            widget.Height = widget.Width * frameHeight / frameWidth;
    }

    protected override void OnUpdate()
    {
        if (!isPlaying || framesPerSecond < 1 || image is not { } picture)
            return;
        var columns = (picture.Width + frameWidth - 1) / frameWidth;
        var count = columns * ((picture.Height + frameHeight - 1) / frameHeight);
        timer += Time.Delta;
        var steps = (int)(timer * framesPerSecond);
        timer -= (float)steps / framesPerSecond;
        currentFrame += steps;
        if (loop)
        {
            currentFrame %= count;
        }
        else if (currentFrame >= count)
        {
            currentFrame = count - 1;
            isPlaying = false;
        }

        var (width, height) = ((float)frameWidth / picture.Width, (float)frameHeight / picture.Height);
        Widget!.Uv = new Rect(width * (currentFrame % columns), height * (currentFrame / columns), width, height);
    }
}
