namespace Hufu.ContentBuilder.People;

/// <summary>Items that hide a part of the face.</summary>
public enum Cover { None, Eyepatch, Mask }
