<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="world" tilewidth="24" tileheight="24" tilecount="1792" columns="56">
 <image source="world.png" width="1344" height="768"/>
 <tile id="16"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="18"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="19"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="21"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="21" duration="250"/><frame tileid="1298" duration="250"/><frame tileid="1299" duration="250"/><frame tileid="1300" duration="250"/></animation></tile>
 <tile id="22"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="22" duration="250"/><frame tileid="1301" duration="250"/><frame tileid="1302" duration="250"/><frame tileid="1303" duration="250"/></animation></tile>
 <tile id="23"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="24"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="25"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="26"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="27"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="28"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="29"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="30"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="50"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="51"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="52"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="53"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="54"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="55"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="64"><animation><frame tileid="64" duration="250"/><frame tileid="14" duration="250"/><frame tileid="15" duration="250"/><frame tileid="120" duration="250"/></animation></tile>
 <tile id="65"><animation><frame tileid="65" duration="250"/><frame tileid="121" duration="250"/><frame tileid="122" duration="250"/><frame tileid="123" duration="250"/></animation></tile>
 <tile id="66"><animation><frame tileid="66" duration="250"/><frame tileid="124" duration="250"/><frame tileid="125" duration="250"/><frame tileid="126" duration="250"/></animation></tile>
 <tile id="67"><animation><frame tileid="67" duration="250"/><frame tileid="127" duration="250"/><frame tileid="176" duration="250"/><frame tileid="177" duration="250"/></animation></tile>
 <tile id="68"><animation><frame tileid="68" duration="250"/><frame tileid="178" duration="250"/><frame tileid="179" duration="250"/><frame tileid="180" duration="250"/></animation></tile>
 <tile id="69"><animation><frame tileid="69" duration="250"/><frame tileid="181" duration="250"/><frame tileid="182" duration="250"/><frame tileid="183" duration="250"/></animation></tile>
 <tile id="70"><animation><frame tileid="70" duration="250"/><frame tileid="232" duration="250"/><frame tileid="233" duration="250"/><frame tileid="234" duration="250"/></animation></tile>
 <tile id="71"><animation><frame tileid="71" duration="250"/><frame tileid="235" duration="250"/><frame tileid="236" duration="250"/><frame tileid="237" duration="250"/></animation></tile>
 <tile id="72"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="73"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="74"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="75"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="76"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="77"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="77" duration="250"/><frame tileid="632" duration="250"/><frame tileid="633" duration="250"/><frame tileid="634" duration="250"/></animation></tile>
 <tile id="78"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="78" duration="250"/><frame tileid="635" duration="250"/><frame tileid="636" duration="250"/><frame tileid="637" duration="250"/></animation></tile>
 <tile id="79"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="80"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="81"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="82"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="83"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="84"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="85"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="86"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="87"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="88"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="89"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="90"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="91"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="92"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="93"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="94"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="95"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="96"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="97"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="98"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="99"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="100"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="101"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="102"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="106"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="107"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="108"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="109"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="110"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="111"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="129"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="130"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="131"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="132"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="133"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="134"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="135"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="136"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="137"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="138"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="139"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="140"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="142"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="144"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="145"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="146"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="147"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="148"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="149"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="150"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="151"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="153"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="154"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="155"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="156"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="158"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="159"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="160"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="185"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="186"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="189"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="190"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="192"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="193"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="194"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="195"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="196"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="197"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="198"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="200"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="201"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="202"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="203"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="204"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="205"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="206"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="207"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="211"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="212"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="213"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="214"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="215"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="216"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="240"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="241"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="242"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="243"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="244"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="245"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="246"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="247"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="250"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="251"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="252"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="253"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="254"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="255"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="256"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="257"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="258"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="259"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="260"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="267"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="268"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="269"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="270"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="271"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="272"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="273"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="288"><animation><frame tileid="288" duration="250"/><frame tileid="238" duration="250"/><frame tileid="239" duration="250"/><frame tileid="344" duration="250"/></animation></tile>
 <tile id="289"><animation><frame tileid="289" duration="250"/><frame tileid="345" duration="250"/><frame tileid="346" duration="250"/><frame tileid="347" duration="250"/></animation></tile>
 <tile id="290"><animation><frame tileid="290" duration="250"/><frame tileid="348" duration="250"/><frame tileid="349" duration="250"/><frame tileid="350" duration="250"/></animation></tile>
 <tile id="291"><animation><frame tileid="291" duration="250"/><frame tileid="351" duration="250"/><frame tileid="400" duration="250"/><frame tileid="401" duration="250"/></animation></tile>
 <tile id="292"><animation><frame tileid="292" duration="250"/><frame tileid="402" duration="250"/><frame tileid="403" duration="250"/><frame tileid="404" duration="250"/></animation></tile>
 <tile id="293"><animation><frame tileid="293" duration="250"/><frame tileid="405" duration="250"/><frame tileid="406" duration="250"/><frame tileid="407" duration="250"/></animation></tile>
 <tile id="294"><animation><frame tileid="294" duration="250"/><frame tileid="456" duration="250"/><frame tileid="457" duration="250"/><frame tileid="458" duration="250"/></animation></tile>
 <tile id="295"><animation><frame tileid="295" duration="250"/><frame tileid="459" duration="250"/><frame tileid="460" duration="250"/><frame tileid="461" duration="250"/></animation></tile>
 <tile id="296"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="297"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="298"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="299"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="300"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="301"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="302"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="303"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="304"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="305"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="306"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="307"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="309"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="310"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="311"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="312"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="313"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="314"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="315"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="316"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="317"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="318"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="319"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="320"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="321"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="322"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="323"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="324"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="325"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="326"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="327"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="328"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="329"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="354"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="355"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="358"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="359"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="360"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="361"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="362"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="363"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="371"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="372"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="373"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="374"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="375"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="376"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="377"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="378"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="379"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="380"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="381"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="384"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="392"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="393"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="394"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="395"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="396"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="397"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="398"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="399"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="409"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="410"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="411"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="412"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="414"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="415"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="416"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="417"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="417" duration="250"/><frame tileid="1700" duration="250"/><frame tileid="1701" duration="250"/><frame tileid="1702" duration="250"/></animation></tile>
 <tile id="418"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="419"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="420"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="424"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="425"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="427"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="428"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="429"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="430"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="431"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="432"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="433"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="434"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="435"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="436"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="439"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="440"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="441"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="448"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="449"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="450"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="451"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="452"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="453"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="454"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="455"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="465"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="466"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="467"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="468"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="470"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="471"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="474"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="475"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="476"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="479"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="480"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="481"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="482"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="483"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="484"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="485"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="486"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="487"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="488"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="489"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="490"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="491"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="492"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="493"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="494"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="495"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="496"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="497"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="498"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="504"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="505"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="506"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="507"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="508"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="509"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="512"><animation><frame tileid="512" duration="250"/><frame tileid="462" duration="250"/><frame tileid="463" duration="250"/><frame tileid="568" duration="250"/></animation></tile>
 <tile id="513"><animation><frame tileid="513" duration="250"/><frame tileid="569" duration="250"/><frame tileid="570" duration="250"/><frame tileid="571" duration="250"/></animation></tile>
 <tile id="515"><animation><frame tileid="515" duration="250"/><frame tileid="572" duration="250"/><frame tileid="573" duration="250"/><frame tileid="574" duration="250"/></animation></tile>
 <tile id="516"><animation><frame tileid="516" duration="250"/><frame tileid="575" duration="250"/><frame tileid="624" duration="250"/><frame tileid="625" duration="250"/></animation></tile>
 <tile id="517"><animation><frame tileid="517" duration="250"/><frame tileid="626" duration="250"/><frame tileid="627" duration="250"/><frame tileid="628" duration="250"/></animation></tile>
 <tile id="518"><animation><frame tileid="518" duration="250"/><frame tileid="629" duration="250"/><frame tileid="630" duration="250"/><frame tileid="631" duration="250"/></animation></tile>
 <tile id="520"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="521"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="522"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="523"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="524"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="525"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="526"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="527"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="530"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="531"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="532"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="533"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="535"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="536"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="537"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="538"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="539"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="540"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="541"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="542"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="543"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="544"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="545"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="546"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="547"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="548"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="549"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="550"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="551"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="552"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="553"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="554"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="556"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="556" duration="250"/><frame tileid="780" duration="250"/><frame tileid="1004" duration="250"/><frame tileid="1228" duration="250"/></animation></tile>
 <tile id="557"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="557" duration="250"/><frame tileid="781" duration="250"/><frame tileid="1005" duration="250"/><frame tileid="1229" duration="250"/></animation></tile>
 <tile id="558"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="558" duration="250"/><frame tileid="782" duration="250"/><frame tileid="1006" duration="250"/><frame tileid="1230" duration="250"/></animation></tile>
 <tile id="560"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="561"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="562"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="563"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="564"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="565"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="566"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="567"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="576"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="577"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="578"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="579"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="580"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="581"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="584"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="585"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="586"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="587"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="588"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="589"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="591"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="592"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="593"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="594"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="595"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="596"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="597"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="598"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="599"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="600"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="601"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="602"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="603"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="604"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="605"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="607"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="608"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="609"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="612"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="612" duration="250"/><frame tileid="836" duration="250"/><frame tileid="1060" duration="250"/><frame tileid="1284" duration="250"/></animation></tile>
 <tile id="613"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="613" duration="250"/><frame tileid="837" duration="250"/><frame tileid="1061" duration="250"/><frame tileid="1285" duration="250"/></animation></tile>
 <tile id="614"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="614" duration="250"/><frame tileid="838" duration="250"/><frame tileid="1062" duration="250"/><frame tileid="1286" duration="250"/></animation></tile>
 <tile id="616"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="617"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="618"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="619"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="620"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="621"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="622"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="623"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="640"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="643"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="648"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="649"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="650"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="652"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="653"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="654"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="655"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="656"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="657"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="658"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="659"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="660"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="661"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="662"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="663"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="664"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="665"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="666"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="668"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="668" duration="250"/><frame tileid="892" duration="250"/><frame tileid="1116" duration="250"/><frame tileid="1340" duration="250"/></animation></tile>
 <tile id="669"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="669" duration="250"/><frame tileid="893" duration="250"/><frame tileid="1117" duration="250"/><frame tileid="1341" duration="250"/></animation></tile>
 <tile id="670"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="670" duration="250"/><frame tileid="894" duration="250"/><frame tileid="1118" duration="250"/><frame tileid="1342" duration="250"/></animation></tile>
 <tile id="672"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="673"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="674"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="675"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="676"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="677"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="678"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="679"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="680"><animation><frame tileid="680" duration="250"/><frame tileid="736" duration="250"/><frame tileid="737" duration="250"/><frame tileid="738" duration="250"/></animation></tile>
 <tile id="681"><animation><frame tileid="681" duration="250"/><frame tileid="739" duration="250"/><frame tileid="740" duration="250"/><frame tileid="741" duration="250"/></animation></tile>
 <tile id="682"><animation><frame tileid="682" duration="250"/><frame tileid="742" duration="250"/><frame tileid="743" duration="250"/><frame tileid="792" duration="250"/></animation></tile>
 <tile id="683"><animation><frame tileid="683" duration="250"/><frame tileid="793" duration="250"/><frame tileid="794" duration="250"/><frame tileid="795" duration="250"/></animation></tile>
 <tile id="684"><animation><frame tileid="684" duration="250"/><frame tileid="796" duration="250"/><frame tileid="797" duration="250"/><frame tileid="798" duration="250"/></animation></tile>
 <tile id="685"><animation><frame tileid="685" duration="250"/><frame tileid="799" duration="250"/><frame tileid="848" duration="250"/><frame tileid="849" duration="250"/></animation></tile>
 <tile id="686"><animation><frame tileid="686" duration="250"/><frame tileid="850" duration="250"/><frame tileid="851" duration="250"/><frame tileid="852" duration="250"/></animation></tile>
 <tile id="687"><animation><frame tileid="687" duration="250"/><frame tileid="853" duration="250"/><frame tileid="854" duration="250"/><frame tileid="855" duration="250"/></animation></tile>
 <tile id="689"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="690"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="691"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="693"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="694"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="695"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="696"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="698"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="699"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="700"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="701"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="702"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="703"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="704"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="705"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="706"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="707"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="710"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="711"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="712"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="713"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="718"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="719"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="720"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="721"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="722"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="724"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="725"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="725" duration="250"/><frame tileid="949" duration="250"/><frame tileid="1173" duration="250"/><frame tileid="1397" duration="250"/></animation></tile>
 <tile id="726"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="726" duration="250"/><frame tileid="950" duration="250"/><frame tileid="1174" duration="250"/><frame tileid="1398" duration="250"/></animation></tile>
 <tile id="728"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="729"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="730"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="731"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="732"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="733"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="734"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="735"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="745"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="746"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="747"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="749"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="750"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="751"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="752"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="754"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="755"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="756"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="757"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="758"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="759"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="760"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="761"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="762"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="763"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="764"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="767"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="768"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="769"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="770"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="771"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="772"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="773"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="776"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="777"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="784"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="785"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="786"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="787"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="800"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="801"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="801" duration="250"/><frame tileid="638" duration="250"/><frame tileid="639" duration="250"/><frame tileid="912" duration="250"/></animation></tile>
 <tile id="802"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="803"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="803" duration="250"/><frame tileid="913" duration="250"/><frame tileid="914" duration="250"/><frame tileid="915" duration="250"/></animation></tile>
 <tile id="804"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="805"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="806"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="807"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="808"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="809"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="810"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="811"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="812"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="813"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="814"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="815"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="816"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="817"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="818"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="819"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="820"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="821"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="822"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="823"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="824"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="825"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="826"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="827"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="828"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="829"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="830"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="831"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="832"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="833"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="834"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="840"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="840" duration="250"/><frame tileid="896" duration="250"/><frame tileid="897" duration="250"/><frame tileid="898" duration="250"/></animation></tile>
 <tile id="841"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="841" duration="250"/><frame tileid="899" duration="250"/><frame tileid="900" duration="250"/><frame tileid="901" duration="250"/></animation></tile>
 <tile id="842"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="842" duration="250"/><frame tileid="902" duration="250"/><frame tileid="903" duration="250"/><frame tileid="952" duration="250"/></animation></tile>
 <tile id="843"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="843" duration="250"/><frame tileid="953" duration="250"/><frame tileid="954" duration="250"/><frame tileid="955" duration="250"/></animation></tile>
 <tile id="844"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="844" duration="250"/><frame tileid="956" duration="250"/><frame tileid="957" duration="250"/><frame tileid="958" duration="250"/></animation></tile>
 <tile id="845"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="845" duration="250"/><frame tileid="959" duration="250"/><frame tileid="1008" duration="250"/><frame tileid="1009" duration="250"/></animation></tile>
 <tile id="846"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="846" duration="250"/><frame tileid="1010" duration="250"/><frame tileid="1011" duration="250"/><frame tileid="1012" duration="250"/></animation></tile>
 <tile id="847"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="847" duration="250"/><frame tileid="1013" duration="250"/><frame tileid="1014" duration="250"/><frame tileid="1015" duration="250"/></animation></tile>
 <tile id="856"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="857"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="857" duration="250"/><frame tileid="916" duration="250"/><frame tileid="917" duration="250"/><frame tileid="918" duration="250"/></animation></tile>
 <tile id="858"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="859"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="859" duration="250"/><frame tileid="919" duration="250"/><frame tileid="968" duration="250"/><frame tileid="969" duration="250"/></animation></tile>
 <tile id="860"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="861"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="862"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="863"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="864"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="865"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="866"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="867"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="868"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="869"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="870"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="871"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="872"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="873"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="874"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="875"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="876"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="877"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="878"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="879"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="880"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="881"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="882"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="883"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="884"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="885"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="886"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="887"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="888"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="889"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="890"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="904"><animation><frame tileid="904" duration="250"/><frame tileid="960" duration="250"/><frame tileid="961" duration="250"/><frame tileid="962" duration="250"/></animation></tile>
 <tile id="905"><animation><frame tileid="905" duration="250"/><frame tileid="963" duration="250"/><frame tileid="964" duration="250"/><frame tileid="965" duration="250"/></animation></tile>
 <tile id="906"><animation><frame tileid="906" duration="250"/><frame tileid="966" duration="250"/><frame tileid="967" duration="250"/><frame tileid="1016" duration="250"/></animation></tile>
 <tile id="907"><animation><frame tileid="907" duration="250"/><frame tileid="1017" duration="250"/><frame tileid="1018" duration="250"/><frame tileid="1019" duration="250"/></animation></tile>
 <tile id="908"><animation><frame tileid="908" duration="250"/><frame tileid="1020" duration="250"/><frame tileid="1021" duration="250"/><frame tileid="1022" duration="250"/></animation></tile>
 <tile id="909"><animation><frame tileid="909" duration="250"/><frame tileid="1023" duration="250"/><frame tileid="1072" duration="250"/><frame tileid="1073" duration="250"/></animation></tile>
 <tile id="910"><animation><frame tileid="910" duration="250"/><frame tileid="1074" duration="250"/><frame tileid="1075" duration="250"/><frame tileid="1076" duration="250"/></animation></tile>
 <tile id="911"><animation><frame tileid="911" duration="250"/><frame tileid="1077" duration="250"/><frame tileid="1078" duration="250"/><frame tileid="1079" duration="250"/></animation></tile>
 <tile id="920"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="921"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="922"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="923"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="924"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="925"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="926"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="927"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="928"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="929"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="930"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="931"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="932"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="935"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="936"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="937"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="938"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="939"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="940"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="941"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="942"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="943"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="944"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="945"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="946"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="978"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="979"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="980"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="981"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="982"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="983"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="985"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="986"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="991"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="992"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="993"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="994"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="995"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="996"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="997"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="998"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="999"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1025"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1026"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1029"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1030"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1032"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1033"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1034"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1035"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1036"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1037"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1038"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1039"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1040"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1041"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1042"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1043"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1044"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1045"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1046"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1047"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1051"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1054"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1055"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1056"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1064"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1064" duration="250"/><frame tileid="1120" duration="250"/><frame tileid="1121" duration="250"/><frame tileid="1122" duration="250"/></animation></tile>
 <tile id="1065"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1065" duration="250"/><frame tileid="1123" duration="250"/><frame tileid="1124" duration="250"/><frame tileid="1125" duration="250"/></animation></tile>
 <tile id="1066"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1066" duration="250"/><frame tileid="1126" duration="250"/><frame tileid="1127" duration="250"/><frame tileid="1176" duration="250"/></animation></tile>
 <tile id="1067"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1067" duration="250"/><frame tileid="1177" duration="250"/><frame tileid="1178" duration="250"/><frame tileid="1179" duration="250"/></animation></tile>
 <tile id="1068"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1068" duration="250"/><frame tileid="1180" duration="250"/><frame tileid="1181" duration="250"/><frame tileid="1182" duration="250"/></animation></tile>
 <tile id="1069"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1069" duration="250"/><frame tileid="1183" duration="250"/><frame tileid="1232" duration="250"/><frame tileid="1233" duration="250"/></animation></tile>
 <tile id="1070"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1070" duration="250"/><frame tileid="1234" duration="250"/><frame tileid="1235" duration="250"/><frame tileid="1236" duration="250"/></animation></tile>
 <tile id="1071"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1071" duration="250"/><frame tileid="1237" duration="250"/><frame tileid="1238" duration="250"/><frame tileid="1239" duration="250"/></animation></tile>
 <tile id="1080"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1081"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1082"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1083"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1084"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1085"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1086"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1087"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1094"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1097"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1098"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1099"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1100"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1101"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1102"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1103"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1105"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1106"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1107"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1108"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1109"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1110"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1111"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1112"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1113"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1128"><animation><frame tileid="1128" duration="250"/><frame tileid="1184" duration="250"/><frame tileid="1185" duration="250"/><frame tileid="1186" duration="250"/></animation></tile>
 <tile id="1129"><animation><frame tileid="1129" duration="250"/><frame tileid="1187" duration="250"/><frame tileid="1188" duration="250"/><frame tileid="1189" duration="250"/></animation></tile>
 <tile id="1131"><animation><frame tileid="1131" duration="250"/><frame tileid="1190" duration="250"/><frame tileid="1191" duration="250"/><frame tileid="1240" duration="250"/></animation></tile>
 <tile id="1132"><animation><frame tileid="1132" duration="250"/><frame tileid="1241" duration="250"/><frame tileid="1242" duration="250"/><frame tileid="1243" duration="250"/></animation></tile>
 <tile id="1133"><animation><frame tileid="1133" duration="250"/><frame tileid="1244" duration="250"/><frame tileid="1245" duration="250"/><frame tileid="1246" duration="250"/></animation></tile>
 <tile id="1134"><animation><frame tileid="1134" duration="250"/><frame tileid="1247" duration="250"/><frame tileid="1296" duration="250"/><frame tileid="1297" duration="250"/></animation></tile>
 <tile id="1136"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1137"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1138"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1139"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1140"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1141"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1142"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1143"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1146"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1147"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1148"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1149"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1150"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1151"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1153"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1154"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1155"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1156"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1157"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1158"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1159"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1161"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1162"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1163"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1164"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1165"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1166"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1167"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1168"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1169"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1192"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1192" duration="250"/><frame tileid="970" duration="250"/><frame tileid="971" duration="250"/><frame tileid="972" duration="250"/></animation></tile>
 <tile id="1193"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1194"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1195"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1195" duration="250"/><frame tileid="1697" duration="250"/><frame tileid="1698" duration="250"/><frame tileid="1699" duration="250"/></animation></tile>
 <tile id="1196"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1197"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1198"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1199"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1201"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1202"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1203"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1204"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1205"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1206"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1207"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1210"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1211"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1212"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1213"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1214"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1215"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1216"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1217"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1218"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1219"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1220"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1222"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1223"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1224"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1248"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1249"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1250"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1251"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1252"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1253"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1254"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1255"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1257"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1258"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1259"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1260"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1261"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1262"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1263"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1268"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1269"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1270"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1271"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1272"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1273"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1274"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1275"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1276"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1277"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1278"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1279"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1280"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1288"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1288" duration="250"/><frame tileid="1344" duration="250"/><frame tileid="1345" duration="250"/><frame tileid="1346" duration="250"/></animation></tile>
 <tile id="1289"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1289" duration="250"/><frame tileid="1347" duration="250"/><frame tileid="1348" duration="250"/><frame tileid="1349" duration="250"/></animation></tile>
 <tile id="1290"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1290" duration="250"/><frame tileid="1350" duration="250"/><frame tileid="1351" duration="250"/><frame tileid="1400" duration="250"/></animation></tile>
 <tile id="1291"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1291" duration="250"/><frame tileid="1401" duration="250"/><frame tileid="1402" duration="250"/><frame tileid="1403" duration="250"/></animation></tile>
 <tile id="1292"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1292" duration="250"/><frame tileid="1404" duration="250"/><frame tileid="1405" duration="250"/><frame tileid="1406" duration="250"/></animation></tile>
 <tile id="1293"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1293" duration="250"/><frame tileid="1407" duration="250"/><frame tileid="1456" duration="250"/><frame tileid="1457" duration="250"/></animation></tile>
 <tile id="1294"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1294" duration="250"/><frame tileid="1458" duration="250"/><frame tileid="1459" duration="250"/><frame tileid="1460" duration="250"/></animation></tile>
 <tile id="1295"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1295" duration="250"/><frame tileid="1461" duration="250"/><frame tileid="1462" duration="250"/><frame tileid="1463" duration="250"/></animation></tile>
 <tile id="1304"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1305"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1306"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1307"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1308"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1309"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1310"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1311"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1313"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1314"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1315"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1316"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1317"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1318"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1319"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1321"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1325"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1326"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1327"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1328"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1329"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1330"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1331"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1332"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1333"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1334"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1335"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1336"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1337"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1352"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1353"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1354"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1355"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1356"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1357"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1358"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1359"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1360"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1361"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1362"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1363"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1364"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1365"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1366"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1367"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1369"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1370"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1371"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1372"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1373"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1374"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1375"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1376"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1377"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1378"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1379"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1380"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1381"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1382"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1387"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1408"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1409"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1410"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1411"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1412"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1413"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1414"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1415"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1416"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1417"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1418"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1419"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1420"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1421"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1422"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1423"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1425"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1426"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1427"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1428"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1429"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1430"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1431"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1432"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1433"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1434"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1435"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1436"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1437"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1438"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1439"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1440"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1443"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1444"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1464"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1465"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1466"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1467"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1468"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1469"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1472"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1473"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1474"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1475"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1476"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1477"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1478"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1479"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1480"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1481"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1482"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1483"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1484"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1485"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1486"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1487"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1488"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1489"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1490"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1491"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1492"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1493"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1494"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1495"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1496"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1498"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1499"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1500"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1501"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1502"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1512"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1512" duration="250"/><frame tileid="1568" duration="250"/><frame tileid="1569" duration="250"/><frame tileid="1570" duration="250"/></animation></tile>
 <tile id="1513"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1513" duration="250"/><frame tileid="1571" duration="250"/><frame tileid="1572" duration="250"/><frame tileid="1573" duration="250"/></animation></tile>
 <tile id="1514"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1514" duration="250"/><frame tileid="1574" duration="250"/><frame tileid="1575" duration="250"/><frame tileid="1624" duration="250"/></animation></tile>
 <tile id="1515"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1515" duration="250"/><frame tileid="1625" duration="250"/><frame tileid="1626" duration="250"/><frame tileid="1627" duration="250"/></animation></tile>
 <tile id="1516"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1516" duration="250"/><frame tileid="1628" duration="250"/><frame tileid="1629" duration="250"/><frame tileid="1630" duration="250"/></animation></tile>
 <tile id="1517"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1517" duration="250"/><frame tileid="1631" duration="250"/><frame tileid="1680" duration="250"/><frame tileid="1681" duration="250"/></animation></tile>
 <tile id="1518"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1518" duration="250"/><frame tileid="1682" duration="250"/><frame tileid="1683" duration="250"/><frame tileid="1684" duration="250"/></animation></tile>
 <tile id="1519"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1519" duration="250"/><frame tileid="1685" duration="250"/><frame tileid="1686" duration="250"/><frame tileid="1687" duration="250"/></animation></tile>
 <tile id="1520"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1521"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1522"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1523"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1524"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1525"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1526"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1527"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1528"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1528" duration="250"/><frame tileid="973" duration="250"/><frame tileid="974" duration="250"/><frame tileid="975" duration="250"/></animation></tile>
 <tile id="1529"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1529" duration="250"/><frame tileid="1640" duration="250"/><frame tileid="1641" duration="250"/><frame tileid="1642" duration="250"/></animation></tile>
 <tile id="1530"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1531"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1533"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1534"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1535"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1536"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1537"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1538"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1539"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1540"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1541"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1542"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1543"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1545"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1546"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1547"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1548"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1549"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1550"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1551"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1552"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1553"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1554"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1555"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1556"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1557"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1558"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1576"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1577"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1578"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1579"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1580"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1581"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1582"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1583"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1584"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1584" duration="250"/><frame tileid="1643" duration="250"/><frame tileid="1644" duration="250"/><frame tileid="1645" duration="250"/></animation></tile>
 <tile id="1585"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1585" duration="250"/><frame tileid="1646" duration="250"/><frame tileid="1647" duration="250"/><frame tileid="1696" duration="250"/></animation></tile>
 <tile id="1586"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1587"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1588"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1589"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1590"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1594"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1595"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1596"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1597"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1598"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1599"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1601"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1602"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1603"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1604"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1605"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1606"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1607"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1608"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1609"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1610"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1611"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1612"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1613"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1614"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1632"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1633"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1634"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1635"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1636"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1637"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1638"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1649"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1650"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1651"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1652"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1653"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1654"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1657"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1658"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1659"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1660"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1661"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1662"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1663"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1664"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1665"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1666"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1667"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1668"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1669"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1670"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1688"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1689"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1690"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1691"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1692"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1693"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1694"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1695"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1704"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1705"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1706"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1707"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1708"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1715"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1716"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1717"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1718"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1722"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1723"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1724"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1725"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1736"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1736" duration="250"/><frame tileid="8" duration="250"/><frame tileid="9" duration="250"/><frame tileid="10" duration="250"/></animation></tile>
 <tile id="1737"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1737" duration="250"/><frame tileid="11" duration="250"/><frame tileid="12" duration="250"/><frame tileid="13" duration="250"/></animation></tile>
 <tile id="1744"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1745"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1746"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1747"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1748"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1749"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1750"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1751"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1752"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1753"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1754"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1760"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1761"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1762"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1763"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1764"><properties><property name="coll" value="Overlay"/></properties></tile>
 <wangsets>
  <wangset name="dark grass" type="corner" tile="-1">
   <wangcolor name="dark grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="56" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="57" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="58" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="59" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="60" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="61" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="62" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="63" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="112" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="113" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="114" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="115" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="116" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="117" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="118" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="119" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="168" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="169" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="170" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="171" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="172" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="173" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="light grass" type="corner" tile="-1">
   <wangcolor name="light grass" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="224" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="225" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="226" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="227" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="228" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="229" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="230" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="231" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="280" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="281" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="282" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="283" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="284" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="285" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="286" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="287" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="336" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="337" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="338" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="339" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="340" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="341" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="path" type="corner" tile="-1">
   <wangcolor name="path" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="392" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="393" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="394" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="395" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="396" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="397" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="398" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="399" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="448" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="449" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="450" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="451" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="452" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="453" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="454" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="455" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="504" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="505" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="506" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="507" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="508" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="509" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="sand" type="corner" tile="-1">
   <wangcolor name="sand" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="560" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="561" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="562" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="563" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="564" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="565" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="566" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="567" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="616" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="617" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="618" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="619" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="620" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="621" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="622" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="623" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="672" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="673" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="674" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="675" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="676" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="677" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="678" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="679" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="728" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="729" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="730" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="731" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="732" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="733" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="734" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="735" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="784" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="785" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="786" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="787" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="coast" type="corner" tile="-1">
   <wangcolor name="coast" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="840" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="841" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="842" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="843" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="844" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="845" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="846" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="847" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="1064" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="1065" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="1066" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="1067" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="1068" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="1069" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="1070" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="1071" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1288" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1289" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="1290" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1291" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1292" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1293" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1294" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1295" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1512" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1513" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1514" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1515" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1516" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1517" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1518" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1519" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1736" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1737" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="sea" type="corner" tile="-1">
   <wangcolor name="sea" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="64" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="65" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="66" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="67" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="68" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="69" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="70" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="71" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="288" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="289" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="290" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="291" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="292" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="293" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="294" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="295" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="512" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="513" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="514" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="515" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="516" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="517" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="518" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="deep sea" type="corner" tile="-1">
   <wangcolor name="deep sea" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="680" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="681" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="682" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="683" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="684" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="685" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="686" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="687" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="904" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="905" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="906" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="907" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="908" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="909" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="910" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="911" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1128" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1129" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1130" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1131" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1132" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1133" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1134" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="highland" type="corner" tile="-1">
   <wangcolor name="highland" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="1352" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="1353" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="1354" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="1355" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="1356" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="1357" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="1358" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="1359" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="1408" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="1409" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1410" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="1411" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1412" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1413" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1414" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1415" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1464" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="1465" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="1466" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1467" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1468" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="1469" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
 </wangsets>
</tileset>
