/*
 * Turns methods that carry TemplateAttribute into assets of the bundle "templates". AddTo walks
 * the methods of the given types and hands each attribute to Add, which checks the method's shape,
 * asks ValuesOf for the members of the family and plans one asset for each. RowOf then supplies
 * the registry row, if the template's type has one. Mistakes are thrown as ContentException and
 * collected by Plan.Try, so one bad template does not stop the rest.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Veltrane.ContentBuild.Planning;

/// <summary>Finds the methods marked as templates, and gives each template a bundle entry and a registry row.</summary>
internal static class TemplatePlanner
{
    public static void AddTo(Plan plan, IEnumerable<Type> owners)
    {
        // Instance methods are searched too, so that a marked method that is not static is
        // reported by Add instead of being passed over.
        foreach (
            var method in owners.SelectMany(owner =>
                owner.GetMethods(TemplateLink.StaticMembers | BindingFlags.Instance)
            )
        )
        foreach (var template in method.GetCustomAttributes<TemplateAttribute>(inherit: false))
        {
            var origin = $"{method.DeclaringType!.Name}.{method.Name}";
            plan.Try(origin, () => Add(plan, method, template, origin));
        }
    }

    private static void Add(Plan plan, MethodInfo method, TemplateAttribute template, string origin)
    {
        if (
            !method.IsStatic
            || method.ReturnType != typeof(Node)
            || method.GetParameters().Length > 1
            || method.ContainsGenericParameters
        )
            throw new ContentException(
                origin,
                "A template is a static method that takes at most one value and returns a Node."
            );

        foreach (var value in ValuesOf(template, method.DeclaringType!, origin))
        {
            // A name without {0} comes back from ValuesOf as its own single value, and the
            // replacement leaves it as it is.
            var name = template.Name.Replace("{0}", value);
            var path = AssetPaths.Template(template.Type, name, template.Folder);
            // A path that is already taken throws here, before the row is registered, and ends the
            // family; the members before it stay in the plan.
            plan.Add("templates", path, origin, AssetKind.Template, TemplateLink.To(method, value).ToBytes());
            // The registry is found by the row's type name: a UIData row goes to UIDataGroup. A
            // new row type therefore needs a group of that name in Registries.
            if (RowOf(template, name, path) is { } row)
                plan.Registries.Add(row.GetType().Name + "Group", name, row, origin);
        }
    }

    private static IEnumerable<string> ValuesOf(TemplateAttribute template, Type owner, string origin)
    {
        if (!template.Name.Contains("{0}"))
            return [template.Name];

        // To is included: From 3 and To 5 give 3, 4 and 5. Enumerable.Range refuses a negative
        // count, so a To below From is turned into an empty range and reported below.
        var values = template.Each is null
            ? Enumerable.Range(template.From, Math.Max(0, template.To - template.From + 1))
            : owner.GetMember(template.Each, TemplateLink.StaticMembers).FirstOrDefault() switch
            {
                FieldInfo field => field.GetValue(null) as IEnumerable,
                PropertyInfo property => property.GetValue(null) as IEnumerable,
                MethodInfo method => method.Invoke(null, null) as IEnumerable,
                _ => null,
            };
        // An unknown member, one that is no sequence and an empty sequence all end in the same
        // mistake. The invariant culture keeps the names equal on every machine.
        return
            values?.Cast<object>().Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)!).ToList()
                is [_, ..] members
            ? members
            : throw new ContentException(origin, $"The family {template.Name} is empty: give it From and To, or Each.");
    }

    /// <summary>
    /// Null means that the type has no registry; the asset is planned all the same.
    /// </summary>
    private static PrefabData? RowOf(TemplateAttribute template, string name, string path) =>
        template.Type switch
        {
            PrefabType.UI => new UIData
            {
                PrefabName = name,
                PrefabPath = path,
                Type = template.UiType,
                MatchType = template.MatchType,
                LoadType = template.LoadType,
                PopUpPriority = template.PopUpPriority,
            },
            PrefabType.Item => new ItemData { PrefabName = name, PrefabPath = path },
            PrefabType.Effect => new EffectData { PrefabName = name, PrefabPath = path },
            PrefabType.Sound => new AudioData { PrefabName = name, PrefabPath = path },
            PrefabType.Logic => new LogicData { PrefabName = name, PrefabPath = path },
            _ => null,
        };
}
