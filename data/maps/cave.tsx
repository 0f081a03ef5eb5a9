<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="cave" tilewidth="24" tileheight="24" tilecount="1280" columns="40">
 <image source="cave.png" width="960" height="768"/>
 <tile id="8"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="8" duration="250"/><frame tileid="1242" duration="250"/><frame tileid="1243" duration="250"/><frame tileid="1244" duration="250"/></animation></tile>
 <tile id="9"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="9" duration="250"/><frame tileid="1245" duration="250"/><frame tileid="1246" duration="250"/><frame tileid="1247" duration="250"/></animation></tile>
 <tile id="10"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="11"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="11" duration="250"/><frame tileid="48" duration="250"/><frame tileid="49" duration="250"/><frame tileid="50" duration="250"/></animation></tile>
 <tile id="12"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="12" duration="250"/><frame tileid="51" duration="250"/><frame tileid="52" duration="250"/><frame tileid="53" duration="250"/></animation></tile>
 <tile id="40"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="41"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="42"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="43"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="44"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="45"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="46"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="47"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="88"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="89"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="90"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="91"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="96"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="97"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="98"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="99"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="100"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="101"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="103"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="128"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="129"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="130"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="131"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="132"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="133"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="134"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="135"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="160"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="161"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="162"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="163"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="164"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="165"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="166"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="167"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="168"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="169"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="170"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="171"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="172"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="173"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="174"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="175"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="200"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="201"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="202"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="203"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="204"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="205"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="208"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="209"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="210"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="211"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="212"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="213"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="214"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="215"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="240"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="241"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="242"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="243"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="244"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="245"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="246"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="247"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="248"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="249"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="250"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="251"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="252"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="253"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="254"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="255"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="256"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="257"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="258"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="259"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="280"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="281"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="282"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="283"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="284"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="285"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="286"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="287"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="288"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="289"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="290"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="291"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="292"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="293"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="294"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="295"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="296"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="297"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="298"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="299"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="320"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="321"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="322"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="323"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="324"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="325"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="328"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="329"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="330"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="331"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="332"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="333"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="334"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="335"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="336"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="337"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="338"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="339"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="360"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="361"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="362"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="363"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="364"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="365"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="366"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="367"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="368"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="369"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="370"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="371"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="372"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="373"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="374"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="375"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="376"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="377"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="378"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="379"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="400"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="401"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="402"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="403"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="404"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="405"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="406"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="407"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="408"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="409"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="410"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="411"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="412"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="413"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="440"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="441"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="448"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="450"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="452"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="453"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="454"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="480"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="480" duration="250"/><frame tileid="520" duration="250"/><frame tileid="521" duration="250"/><frame tileid="522" duration="250"/></animation></tile>
 <tile id="481"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="481" duration="250"/><frame tileid="523" duration="250"/><frame tileid="524" duration="250"/><frame tileid="525" duration="250"/></animation></tile>
 <tile id="482"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="482" duration="250"/><frame tileid="526" duration="250"/><frame tileid="527" duration="250"/><frame tileid="560" duration="250"/></animation></tile>
 <tile id="483"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="483" duration="250"/><frame tileid="561" duration="250"/><frame tileid="562" duration="250"/><frame tileid="563" duration="250"/></animation></tile>
 <tile id="484"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="484" duration="250"/><frame tileid="564" duration="250"/><frame tileid="565" duration="250"/><frame tileid="566" duration="250"/></animation></tile>
 <tile id="485"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="485" duration="250"/><frame tileid="567" duration="250"/><frame tileid="600" duration="250"/><frame tileid="601" duration="250"/></animation></tile>
 <tile id="486"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="486" duration="250"/><frame tileid="602" duration="250"/><frame tileid="603" duration="250"/><frame tileid="604" duration="250"/></animation></tile>
 <tile id="487"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="487" duration="250"/><frame tileid="605" duration="250"/><frame tileid="606" duration="250"/><frame tileid="607" duration="250"/></animation></tile>
 <tile id="488"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="489"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="490"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="491"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="492"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="493"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="494"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="495"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="529"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="531"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="533"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="535"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="570"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="571"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="571" duration="250"/><frame tileid="54" duration="250"/><frame tileid="55" duration="250"/><frame tileid="728" duration="250"/></animation></tile>
 <tile id="572"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="573"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="574"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="575"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="610"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="610" duration="250"/><frame tileid="729" duration="250"/><frame tileid="730" duration="250"/><frame tileid="731" duration="250"/></animation></tile>
 <tile id="611"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="611" duration="250"/><frame tileid="732" duration="250"/><frame tileid="733" duration="250"/><frame tileid="734" duration="250"/></animation></tile>
 <tile id="612"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="613"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="614"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="615"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="640"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="640" duration="250"/><frame tileid="680" duration="250"/><frame tileid="681" duration="250"/><frame tileid="682" duration="250"/></animation></tile>
 <tile id="641"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="641" duration="250"/><frame tileid="683" duration="250"/><frame tileid="684" duration="250"/><frame tileid="685" duration="250"/></animation></tile>
 <tile id="642"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="642" duration="250"/><frame tileid="686" duration="250"/><frame tileid="687" duration="250"/><frame tileid="720" duration="250"/></animation></tile>
 <tile id="643"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="643" duration="250"/><frame tileid="721" duration="250"/><frame tileid="722" duration="250"/><frame tileid="723" duration="250"/></animation></tile>
 <tile id="644"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="644" duration="250"/><frame tileid="724" duration="250"/><frame tileid="725" duration="250"/><frame tileid="726" duration="250"/></animation></tile>
 <tile id="645"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="645" duration="250"/><frame tileid="727" duration="250"/><frame tileid="760" duration="250"/><frame tileid="761" duration="250"/></animation></tile>
 <tile id="646"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="646" duration="250"/><frame tileid="762" duration="250"/><frame tileid="763" duration="250"/><frame tileid="764" duration="250"/></animation></tile>
 <tile id="647"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="647" duration="250"/><frame tileid="765" duration="250"/><frame tileid="766" duration="250"/><frame tileid="767" duration="250"/></animation></tile>
 <tile id="651"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="651" duration="250"/><frame tileid="851" duration="250"/><frame tileid="852" duration="250"/><frame tileid="853" duration="250"/></animation></tile>
 <tile id="652"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="653"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="654"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="655"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="655" duration="250"/><frame tileid="892" duration="250"/><frame tileid="893" duration="250"/><frame tileid="894" duration="250"/></animation></tile>
 <tile id="688"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="689"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="690"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="691"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="691" duration="250"/><frame tileid="854" duration="250"/><frame tileid="855" duration="250"/><frame tileid="888" duration="250"/></animation></tile>
 <tile id="692"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="692" duration="250"/><frame tileid="889" duration="250"/><frame tileid="890" duration="250"/><frame tileid="891" duration="250"/></animation></tile>
 <tile id="693"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="694"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="695"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="768"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="768" duration="250"/><frame tileid="735" duration="250"/><frame tileid="808" duration="250"/><frame tileid="809" duration="250"/></animation></tile>
 <tile id="769"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="770"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="770" duration="250"/><frame tileid="810" duration="250"/><frame tileid="811" duration="250"/><frame tileid="812" duration="250"/></animation></tile>
 <tile id="771"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="771" duration="250"/><frame tileid="813" duration="250"/><frame tileid="814" duration="250"/><frame tileid="815" duration="250"/></animation></tile>
 <tile id="772"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="772" duration="250"/><frame tileid="848" duration="250"/><frame tileid="849" duration="250"/><frame tileid="850" duration="250"/></animation></tile>
 <tile id="773"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="774"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="775"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="800"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="800" duration="250"/><frame tileid="840" duration="250"/><frame tileid="841" duration="250"/><frame tileid="842" duration="250"/></animation></tile>
 <tile id="801"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="801" duration="250"/><frame tileid="843" duration="250"/><frame tileid="844" duration="250"/><frame tileid="845" duration="250"/></animation></tile>
 <tile id="802"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="802" duration="250"/><frame tileid="846" duration="250"/><frame tileid="847" duration="250"/><frame tileid="880" duration="250"/></animation></tile>
 <tile id="803"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="803" duration="250"/><frame tileid="881" duration="250"/><frame tileid="882" duration="250"/><frame tileid="883" duration="250"/></animation></tile>
 <tile id="804"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="804" duration="250"/><frame tileid="884" duration="250"/><frame tileid="885" duration="250"/><frame tileid="886" duration="250"/></animation></tile>
 <tile id="805"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="805" duration="250"/><frame tileid="887" duration="250"/><frame tileid="920" duration="250"/><frame tileid="921" duration="250"/></animation></tile>
 <tile id="928"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="929"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="930"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="931"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="932"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="933"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="933" duration="250"/><frame tileid="1090" duration="250"/><frame tileid="1091" duration="250"/><frame tileid="1092" duration="250"/></animation></tile>
 <tile id="934"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="934" duration="250"/><frame tileid="1093" duration="250"/><frame tileid="1094" duration="250"/><frame tileid="1095" duration="250"/></animation></tile>
 <tile id="960"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="960" duration="250"/><frame tileid="922" duration="250"/><frame tileid="923" duration="250"/><frame tileid="924" duration="250"/></animation></tile>
 <tile id="961"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="961" duration="250"/><frame tileid="925" duration="250"/><frame tileid="926" duration="250"/><frame tileid="927" duration="250"/></animation></tile>
 <tile id="962"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="962" duration="250"/><frame tileid="1000" duration="250"/><frame tileid="1001" duration="250"/><frame tileid="1002" duration="250"/></animation></tile>
 <tile id="963"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="963" duration="250"/><frame tileid="1003" duration="250"/><frame tileid="1004" duration="250"/><frame tileid="1005" duration="250"/></animation></tile>
 <tile id="964"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="964" duration="250"/><frame tileid="1006" duration="250"/><frame tileid="1007" duration="250"/><frame tileid="1040" duration="250"/></animation></tile>
 <tile id="965"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="965" duration="250"/><frame tileid="1041" duration="250"/><frame tileid="1042" duration="250"/><frame tileid="1043" duration="250"/></animation></tile>
 <tile id="966"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="966" duration="250"/><frame tileid="1044" duration="250"/><frame tileid="1045" duration="250"/><frame tileid="1046" duration="250"/></animation></tile>
 <tile id="967"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="967" duration="250"/><frame tileid="1047" duration="250"/><frame tileid="1080" duration="250"/><frame tileid="1081" duration="250"/></animation></tile>
 <tile id="968"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="969"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="970"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="971"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="972"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="973"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="973" duration="250"/><frame tileid="1128" duration="250"/><frame tileid="1129" duration="250"/><frame tileid="1130" duration="250"/></animation></tile>
 <tile id="974"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="974" duration="250"/><frame tileid="1131" duration="250"/><frame tileid="1132" duration="250"/><frame tileid="1133" duration="250"/></animation></tile>
 <tile id="1008"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1013"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1013" duration="250"/><frame tileid="1134" duration="250"/><frame tileid="1135" duration="250"/><frame tileid="1168" duration="250"/></animation></tile>
 <tile id="1014"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="1014" duration="250"/><frame tileid="1169" duration="250"/><frame tileid="1170" duration="250"/><frame tileid="1171" duration="250"/></animation></tile>
 <tile id="1048"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1049"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1049" duration="250"/><frame tileid="895" duration="250"/><frame tileid="1088" duration="250"/><frame tileid="1089" duration="250"/></animation></tile>
 <tile id="1050"><properties><property name="coll" value="Overlay"/></properties></tile>
 <tile id="1051"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="1120"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1120" duration="250"/><frame tileid="1082" duration="250"/><frame tileid="1083" duration="250"/><frame tileid="1084" duration="250"/></animation></tile>
 <tile id="1121"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1121" duration="250"/><frame tileid="1085" duration="250"/><frame tileid="1086" duration="250"/><frame tileid="1087" duration="250"/></animation></tile>
 <tile id="1122"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1122" duration="250"/><frame tileid="1160" duration="250"/><frame tileid="1161" duration="250"/><frame tileid="1162" duration="250"/></animation></tile>
 <tile id="1123"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1123" duration="250"/><frame tileid="1163" duration="250"/><frame tileid="1164" duration="250"/><frame tileid="1165" duration="250"/></animation></tile>
 <tile id="1124"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1124" duration="250"/><frame tileid="1166" duration="250"/><frame tileid="1167" duration="250"/><frame tileid="1200" duration="250"/></animation></tile>
 <tile id="1125"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1125" duration="250"/><frame tileid="1201" duration="250"/><frame tileid="1202" duration="250"/><frame tileid="1203" duration="250"/></animation></tile>
 <tile id="1126"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1126" duration="250"/><frame tileid="1204" duration="250"/><frame tileid="1205" duration="250"/><frame tileid="1206" duration="250"/></animation></tile>
 <tile id="1127"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="1127" duration="250"/><frame tileid="1207" duration="250"/><frame tileid="1240" duration="250"/><frame tileid="1241" duration="250"/></animation></tile>
 <wangsets>
  <wangset name="moss" type="corner" tile="-1">
   <wangcolor name="moss" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="40" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="41" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="42" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="43" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="44" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="45" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="46" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="47" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="160" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="161" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="162" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="163" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="164" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="165" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="166" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="167" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="200" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="201" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="202" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="203" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="204" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="205" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="trail" type="corner" tile="-1">
   <wangcolor name="trail" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="240" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="241" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="242" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="243" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="244" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="245" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="246" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="247" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="280" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="281" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="282" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="283" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="284" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="285" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="286" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="287" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="320" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="321" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="322" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="323" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="324" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="325" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="paving" type="corner" tile="-1">
   <wangcolor name="paving" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="360" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="361" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="362" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="363" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="364" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="365" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="366" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="367" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="400" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="401" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="402" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="403" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="404" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="405" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="406" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="407" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="440" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="441" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="pool" type="corner" tile="-1">
   <wangcolor name="pool" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="480" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="481" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="482" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="483" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="484" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="485" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="486" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="487" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="640" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="641" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="642" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="643" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="644" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="645" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="646" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="647" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="800" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="801" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="802" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="803" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="804" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="805" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
  <wangset name="deep pool" type="corner" tile="-1">
   <wangcolor name="deep pool" color="#dda63f" tile="-1" probability="1"/>
   <wangtile tileid="960" wangid="0,0,0,0,0,0,0,1"/>
   <wangtile tileid="961" wangid="0,1,0,0,0,0,0,0"/>
   <wangtile tileid="962" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="963" wangid="0,1,0,0,0,0,0,1"/>
   <wangtile tileid="964" wangid="0,0,0,0,0,1,0,0"/>
   <wangtile tileid="965" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="966" wangid="0,0,0,0,0,1,0,1"/>
   <wangtile tileid="967" wangid="0,1,0,0,0,1,0,0"/>
   <wangtile tileid="1120" wangid="0,1,0,0,0,1,0,1"/>
   <wangtile tileid="1121" wangid="0,0,0,1,0,0,0,0"/>
   <wangtile tileid="1122" wangid="0,0,0,1,0,0,0,1"/>
   <wangtile tileid="1123" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1124" wangid="0,1,0,1,0,0,0,0"/>
   <wangtile tileid="1125" wangid="0,1,0,1,0,0,0,1"/>
   <wangtile tileid="1126" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="1127" wangid="0,0,0,1,0,1,0,0"/>
   <wangtile tileid="8" wangid="0,0,0,1,0,1,0,1"/>
   <wangtile tileid="9" wangid="0,1,0,1,0,1,0,0"/>
   <wangtile tileid="10" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="11" wangid="0,1,0,1,0,1,0,1"/>
   <wangtile tileid="12" wangid="0,1,0,1,0,1,0,1"/>
  </wangset>
 </wangsets>
</tileset>
