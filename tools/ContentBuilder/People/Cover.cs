namespace Hufu.ContentBuilder.People;

/// <summary>Something that covers a part of the face.</summary>
public enum Cover { None, Eyepatch, Mask }
