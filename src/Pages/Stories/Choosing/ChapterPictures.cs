using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>
/// Chooses the picture that represents a chapter. This is the chapter's first painted scene or, if the chapter has none, the place where it begins.
/// </summary>
internal static class ChapterPictures
{
    /// <summary>
    /// Position of the visible part if a picture is too wide for its frame: 0 is the left end, 1 the right end. This value is for painted scenes,
    /// because their people are on the right.
    /// </summary>
    private const float People = 0.94f;
    private const float Middle = 0.5f;

    /// <param name="story">Class id of the hero, or id of the country, that the story is about.</param>
    public static Texture? Of(int story, int chapter) => Find(story, chapter).Picture;

    /// <summary>
    /// Shows the chapter's picture, cropped to its important part. In a painted scene, this is the right side, where the people are. In a picture of
    /// a place, it is the middle.
    /// </summary>
    public static void Frame(Image picture, int story, int chapter)
    {
        (picture.Texture, var isMoment) = Find(story, chapter);
        picture.Uv = picture.Uv with { X = (1 - picture.Uv.Width) * (isMoment ? People : Middle) };
    }

    private static (Texture? Picture, bool IsMoment) Find(int story, int chapter)
    {
        var steps = BiographyStepsTable.Instance.findByIdAndChapter(story, chapter);
        if (steps.Find(static step => StoryPicture.IsScene(step.Pic)) is { } moment)
            return (StoryPicture.SceneOf(moment.Pic), true);
        var beginning = steps.Find(static step => step.Scene != 0);
        return (beginning == null ? null : ResourceManager.getPaintBackground(beginning.Scene), false);
    }
}
