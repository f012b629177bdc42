namespace Veltrane.Dev.SelfTests;

/// <summary>For a property panel: the group that a field is listed in.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CategoryFieldAttribute(string id) : Attribute
{
    public string ID => id;
}

/// <summary>For a property panel: the member on which it depends whether a field is shown.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class IfContentAttribute(string conditionName) : Attribute
{
    public string ConditionName => conditionName;
}

/// <summary>A method that a developer runs by hand.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MakeButtonAttribute : Attribute;

/// <summary>For a property panel: a vector that can be dragged in the scene.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Vector3Inspectable : Attribute;
